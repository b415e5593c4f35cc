import type { Ref } from 'react';
import { GameStates } from '@/core/enumerations';
import { LocationView } from '@/map/LocationView';
import { describeAskedPlace } from '@/quiz/cards/askedPlace';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getQuestionLook } from './questionLook';

interface Props {
  uiVisible: boolean;
  /** Gets an element that is as high as the card. */
  ref?: Ref<HTMLDivElement>;
}

/** Names the place to find on the map. */
export function GameLocationView({ uiVisible, ref }: Props) {
  const location = useAppSelector(gameSelectors.getCurrentLocation);
  const gameState = useAppSelector((state) => state.game.gameState);
  if (gameState === GameStates.FINAL_RESULTS) return null;
  const place = location && describeAskedPlace(location, getQuestionLook(gameState));
  return <LocationView {...place} uiVisible={uiVisible} ref={ref} />;
}

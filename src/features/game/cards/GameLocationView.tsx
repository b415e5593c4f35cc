import type { Ref } from 'react';
import { GameMode, GameStates, ResultStatus } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { LocationView } from '@/map/LocationView';
import { describeAskedPlace } from '@/quiz/cards/askedPlace';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getQuestionLook } from './questionLook';

/** On the map an answer that was off by some distance is grey; a grey card would say nothing. */
const getCardTint = (status: ResultStatus) =>
  status === ResultStatus.DISTANCE
    ? StyleConstants.COLORS.ORANGE_DARK
    : staticData.getColorForResultStatus(status);

interface Props {
  uiVisible: boolean;
  /** Gets an element that is as high as the card. */
  ref?: Ref<HTMLDivElement>;
}

/** Names the place to find on the map. */
export function GameLocationView({ uiVisible, ref }: Props) {
  const location = useAppSelector(gameSelectors.getCurrentLocation);
  const gameState = useAppSelector((state) => state.game.gameState);
  // Players who pass the phone around may all have answered differently.
  const status = useAppSelector((state) =>
    state.game.gameState === GameStates.ROUND_RESULTS &&
    state.game.settings?.gameMode !== GameMode.LOCAL_MULTIPLAYER
      ? (gameSelectors.getCurrentPlayerAnswer(state)?.resultStatus ?? null)
      : null,
  );
  if (gameState === GameStates.FINAL_RESULTS) return null;
  const place = location && describeAskedPlace(location, getQuestionLook(gameState));
  return (
    <LocationView
      {...place}
      uiVisible={uiVisible}
      cardTint={status && getCardTint(status)}
      isMiss={status !== null && status !== ResultStatus.RIGHT}
      ref={ref}
    />
  );
}

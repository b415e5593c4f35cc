import { useMemo } from 'react';
import { GameMode, GameStates, GameType, Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getGameZoomPadding } from '@/map/cardLayout';
import { Images } from '@/map/Images';
import type { Press } from '@/platform/map-view';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { GameAnnotations } from './GameAnnotations';
import { GameHighlights } from './GameHighlights';
import { GameLines } from './GameLines';
import { useGameCamera } from './useGameCamera';
import { useMapAnswer } from './useMapAnswer';

/** States in which the player may look around. */
const FREE_STATES: readonly GameStates[] = [GameStates.ACTIVE, GameStates.ROUND_RESULTS, GameStates.REVEALED];

/** Of the players' score, with its tabs and the count above it. */
const getTableHeight = ({ game }: RootState) =>
  game.settings?.gameMode === GameMode.LOCAL_MULTIPLAYER
    ? (Object.keys(game.players).length + 3) * StyleConstants.HEIGHT.SMALL_BUTTON
    : 0;

interface Props {
  /** Not while a card lies over the round, nor in the moment after. */
  takesAnswers: () => boolean;
  /** Runs at each tap, whether it answers or not. */
  interactionBlock?: () => void;
}

/** The map of a round: takes the answers that are given on it, and shows how they were. */
export function GameMapView({ takesAnswers, interactionBlock }: Props) {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const gameType = useAppSelector(gameSelectors.getCurrentGameType) ?? GameType.MAP;
  const isFree = useAppSelector((state) => FREE_STATES.includes(state.game.gameState));
  const insets = useSafeArea();
  const orientation = useOrientation();
  const tableHeight = useAppSelector(getTableHeight);
  const padding = useMemo(() => {
    const covered = getGameZoomPadding(insets, orientation, gameType);
    // Beside a wide map the table has a column of its own.
    if (orientation === Orientation.LANDSCAPE) return covered;
    return { ...covered, paddingTop: Math.max(covered.paddingTop, insets.top + tableHeight) };
  }, [insets, orientation, gameType, tableHeight]);
  const map = useScreenMap({
    padding,
    look: category?.uuid ?? null,
    write: (factory) => factory.getStyleUrlForCategory(category),
  });
  const camera = useGameCamera(map.manager);
  const answer = useMapAnswer(map.manager);
  const press = (place: Press) => {
    interactionBlock?.();
    if (takesAnswers()) void answer(place);
  };
  return (
    <ScreenMap
      map={map}
      gestures={{ pan: isFree, zoom: isFree }}
      onTouchStart={GameManager.keepAnswerOpen}
      onPress={press}
      {...camera}
    >
      <Images />
      <GameLines />
      <GameHighlights />
      <GameAnnotations />
    </ScreenMap>
  );
}

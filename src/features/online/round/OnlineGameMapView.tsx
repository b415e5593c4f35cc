import { useMemo } from 'react';
import { CountryModes, GameStates, GameType } from '@/core/enumerations';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getGameZoomPadding } from '@/map/cardLayout';
import { Images } from '@/map/Images';
import type { MapViewManager } from '@/map/MapViewManager';
import { type Question, zoomToAnswers, zoomToQuestion } from '@/quiz/map/roundCamera';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useRoundCamera } from '@/quiz/map/useRoundCamera';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAppSelector } from '@/store/hooks';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { OnlineGameAnnotations, OnlineGameHighlights, OnlineGameLines } from './mapOverlays';
import { useOnlineMapAnswer } from './useOnlineMapAnswer';

/** States in which the player may look around. */
const FREE_STATES: readonly GameStates[] = [GameStates.ACTIVE, GameStates.ROUND_RESULTS];

/** The map of an online round, in the look that its host has chosen. `mapLoadedBlock` runs once it can be played on. */
export function OnlineGameMapView({ mapLoadedBlock }: { mapLoadedBlock: () => void }) {
  const category = useAppSelector(active.getActiveRoundCategory);
  const theme = useAppSelector((state) => active.getActiveRound(state)?.mapTheme);
  const gameType = useAppSelector(active.getActiveGameType);
  const isFree = useAppSelector((state) => FREE_STATES.includes(active.getActiveGameState(state)));
  const insets = useSafeArea();
  const orientation = useOrientation();
  const padding = useMemo(
    () => getGameZoomPadding(insets, orientation, gameType),
    [insets, orientation, gameType],
  );
  const map = useScreenMap({
    padding,
    look: category && `${category.uuid} ${JSON.stringify(theme)}`,
    write: (factory) => factory.getStyleUrlForCategory(category, theme),
  });
  const camera = useOnlineCamera(map.manager);
  return (
    <ScreenMap
      map={map}
      gestures={{ pan: isFree, zoom: isFree }}
      onPress={useOnlineMapAnswer(map.manager)}
      onMapLoaded={mapLoadedBlock}
      {...camera}
    >
      <Images />
      <OnlineGameLines />
      <OnlineGameHighlights />
      <OnlineGameAnnotations />
    </ScreenMap>
  );
}

/** Shows what each state of the round is about. */
function useOnlineCamera(manager: MapViewManager) {
  const category = useAppSelector(active.getActiveRoundCategory);
  const target = useAppSelector(active.getActiveQVStaticLocation);
  const taskId = useAppSelector(active.getActiveGameTaskId);
  const gameState = useAppSelector(active.getActiveGameState);
  const isChoice = useAppSelector(active.getActiveGameType) === GameType.OPTIONS;
  const countryMode = useAppSelector(active.getActiveGameSettings)?.countryMode ?? CountryModes.COUNTRY;
  const answers = useAppSelector(active.getActiveGameTaskSortedAnswers);
  const scene = `${gameState} ${taskId} ${gameState === GameStates.ROUND_RESULTS && answers.length}`;
  return useRoundCamera(manager, scene, () => {
    if (!category || !target) return;
    const question: Question = { category, target, countryMode, isChoice };
    if (gameState === GameStates.ACTIVE) return zoomToQuestion(manager, question);
    if (gameState !== GameStates.ROUND_RESULTS) return;
    // Who was too late has answered nowhere.
    const given = answers.flatMap(({ answer }) => (answer.resultStatus === 'timer_ended' ? [] : answer));
    return zoomToAnswers(manager, question, given);
  });
}

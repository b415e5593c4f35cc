import type { ComponentType } from 'react';
import { GameMode, GameStates } from '@/core/enumerations';
import { LocationSmileyView } from '@/quiz/score/LocationSmileyView';
import { scoreStyles } from '@/quiz/score/scoreStyles';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getScreenshotOverrides } from '../posedRound';
import { AverageDistanceBox } from './AverageDistanceBox';
import { DifficultyProgressBar } from './DifficultyProgressBar';
import { DistanceScoreBox } from './DistanceScoreBox';
import { LearnProgressLabel } from './LearnProgressLabel';
import { LocalMultiplayerScoreView } from './LocalMultiplayerScoreView';
import { LocationsScoreBox } from './LocationsScoreBox';
import { RepetitionLocationsLabel } from './RepetitionLocationsLabel';
import { useLevelInQuestion } from './useLevelInQuestion';

const WITHOUT_SCORE: readonly GameStates[] = [
  GameStates.IDLE,
  GameStates.INITIALIZED,
  GameStates.START_GAME,
  GameStates.FINAL_RESULTS,
];

const COLUMNS: Partial<Record<GameMode, ComponentType>> = {
  [GameMode.LEARN]: LearnView,
  [GameMode.PLAY]: PlayScoreView,
  [GameMode.LOCAL_MULTIPLAYER]: LocalMultiplayerScoreView,
};

/** The score of the round, in the form of its mode. */
export function ScoreView() {
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const hasScore = useAppSelector((state) => !WITHOUT_SCORE.includes(state.game.gameState));
  const Column = gameMode && COLUMNS[gameMode];
  return Column && hasScore ? (
    <div style={scoreStyles.column} data-keep-clear>
      <Column />
    </div>
  ) : null;
}

/**
 * The progress in the level, or in the whole category once all levels are done. Then a face also shows how well the
 * player knows the place.
 */
function LearnView() {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const location = useAppSelector(gameSelectors.getCurrentLocation);
  const isReview = useAppSelector(gameSelectors.isReview);
  // Draws the face again after the first answer to a place, which creates the record that the face follows.
  useAppSelector(({ game }) => game.numCorrectGameTasks + game.numWrongGameTasks);
  const open = useLevelInQuestion(isReview ? null : category);
  const posed = useAppSelector(getScreenshotOverrides);
  const level = posed ? posed.level : open;
  return (
    <>
      {isReview && <RepetitionLocationsLabel />}
      {level && <DifficultyProgressBar {...level} />}
      {!isReview && !level && <LearnProgressLabel />}
      {!level && location && <LocationSmileyView key={location.uuid} location={location} />}
      <DistanceScoreBox isPill />
    </>
  );
}

function PlayScoreView() {
  return (
    <div style={scoreStyles.panel}>
      <LocationsScoreBox />
      <AverageDistanceBox />
      <DistanceScoreBox />
    </div>
  );
}

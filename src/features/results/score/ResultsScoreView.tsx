import type { CSSProperties } from 'react';
import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AverageDistanceBox } from '@/features/game';
import { useAppSelector } from '@/store/hooks';
import { ResultsLocationsScoreBox } from './ResultsLocationsScoreBox';

const { COLORS, CORNER_RADIUS_LARGE, GAME, HEIGHT, PADDING, STANDARD_SHADOW } = StyleConstants;

const column: CSSProperties = { width: GAME.SCORE_VIEW_WIDTH };
const panel: CSSProperties = {
  ...column,
  ...STANDARD_SHADOW,
  display: 'flex',
  flexDirection: 'column',
  gap: PADDING.TINY,
  padding: PADDING.SMALL,
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
  backgroundColor: COLORS.DARK_OVERLAY,
};
const rounded: CSSProperties = { borderRadius: CORNER_RADIUS_LARGE };

/** The score of the round, depending on the game mode. */
export function ResultsScoreView() {
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  if (gameMode === GameMode.LEARN) return <ResultsLearnScoreBox />;
  return gameMode === GameMode.PLAY ? <ResultsPlayScoreView /> : null;
}

/** Learn rounds have no score. This empty column keeps the layout. */
const ResultsLearnScoreBox = () => <div style={column} />;

const ResultsPlayScoreView = () => (
  <div style={panel} data-keep-clear>
    <ResultsLocationsScoreBox />
    <ResultsAverageDistanceBox />
  </div>
);

const ResultsAverageDistanceBox = () => <AverageDistanceBox centered rowStyle={rounded} />;

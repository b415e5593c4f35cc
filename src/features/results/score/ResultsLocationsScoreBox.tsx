import type { CSSProperties } from 'react';
import { ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { gameSelectors } from '@/features/game';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { ScoreBox } from '@/quiz/score/ScoreBox';
import { useAppSelector } from '@/store/hooks';

const { COLORS, CORNER_RADIUS_LARGE, GAME, HEIGHT, PADDING } = StyleConstants;

const cells: CSSProperties = { display: 'flex', gap: PADDING.TINY };
const cell: CSSProperties = {
  flex: 1,
  display: 'grid',
  placeContent: 'center',
  height: HEIGHT.BUTTON,
  borderRadius: CORNER_RADIUS_LARGE,
};

/** How many places were answered, or how many of them right and wrong. */
export function ResultsLocationsScoreBox() {
  const isByDistance = useAppSelector(gameSelectors.getScoreMode) === ScoreModes.DISTANCE;
  const count = useAppSelector(gameSelectors.getNumResults);
  const right = useAppSelector(gameSelectors.getNumResultsCorrect);
  const wrong = useAppSelector(gameSelectors.getNumResultsWrong);
  if (isByDistance) return <ScoreBox title={localizedString('Locations')} value={String(count)} />;
  return (
    <div style={cells}>
      <Count color={COLORS.SUCCESS}>{right}</Count>
      <Count color={COLORS.ERROR}>{wrong}</Count>
    </div>
  );
}

const Count = ({ color, children }: { color: string; children: number }) => (
  <div style={{ ...cell, backgroundColor: color }}>
    <StyledText size={GAME.SCORE_VIEW_LABEL_VALUE_FONTSIZE} bold>
      {children}
    </StyledText>
  </div>
);

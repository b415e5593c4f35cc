import type { CSSProperties } from 'react';
import { ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { gameSelectors } from '@/features/game';
import { localizedString } from '@/localisation/localizedString';
import { ResultCount } from '@/quiz/score/ResultCount';
import { ScoreBox } from '@/quiz/score/ScoreBox';
import { useAppSelector } from '@/store/hooks';

const { CORNER_RADIUS_LARGE, HEIGHT, PADDING } = StyleConstants;

const cells: CSSProperties = { display: 'flex', gap: PADDING.TINY };
const cell: CSSProperties = { height: HEIGHT.BUTTON, borderRadius: CORNER_RADIUS_LARGE };

/** The number of answered places, or of the right and wrong ones. */
export function ResultsLocationsScoreBox() {
  const isByDistance = useAppSelector(gameSelectors.getScoreMode) === ScoreModes.DISTANCE;
  const count = useAppSelector(gameSelectors.getNumResults);
  const right = useAppSelector(gameSelectors.getNumResultsCorrect);
  const wrong = useAppSelector(gameSelectors.getNumResultsWrong);
  if (isByDistance) return <ScoreBox title={localizedString('Locations')} value={String(count)} />;
  return (
    <div style={cells}>
      <ResultCount isRight count={right} style={cell} />
      <ResultCount isRight={false} count={wrong} style={cell} />
    </div>
  );
}

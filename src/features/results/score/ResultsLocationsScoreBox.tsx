import { ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/StyleConstants';
import { gameSelectors } from '@/features/game';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { Cell, Row } from './scoreRows';

const { COLORS } = StyleConstants;

/** How many places were answered, or how many of them right and wrong. */
export function ResultsLocationsScoreBox() {
  const isByDistance = useAppSelector(gameSelectors.getScoreMode) === ScoreModes.DISTANCE;
  const count = useAppSelector(gameSelectors.getNumResults);
  const right = useAppSelector(gameSelectors.getNumResultsCorrect);
  const wrong = useAppSelector(gameSelectors.getNumResultsWrong);
  if (isByDistance) return <Row title={localizedString('Locations')} value={String(count)} />;
  return (
    <div style={{ display: 'flex', gap: StyleConstants.PADDING.TINY }}>
      <Cell color={COLORS.SUCCESS}>{right}</Cell>
      <Cell color={COLORS.ERROR}>{wrong}</Cell>
    </div>
  );
}

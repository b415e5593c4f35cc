import { ScoreModes } from '@/core/enumerations';
import { GameConstants } from '@/core/GameConstants';
import { StyleConstants } from '@/core/StyleConstants';
import { stringUtils } from '@/core/stringUtils';
import { gameSelectors } from '@/features/game';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { Row } from './scoreRows';

/** How far off the answers were: in this category so far, and in this round. */
export function ResultsAverageDistanceBox() {
  const isByDistance = useAppSelector(gameSelectors.getScoreMode) === ScoreModes.DISTANCE;
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const showsTotal = useAppSelector((state) => state.game.settings?.showTotalScore === true);
  const average = useAppSelector(gameSelectors.getAverageDistance);
  const hasTotal = showsTotal && category !== null && category.getTotalRoundsPlay() > 0;
  if (!isByDistance || (!hasTotal && average === null)) return null;
  return (
    <>
      <StyledTextNew size={StyleConstants.GAME.SCORE_VIEW_LABEL_TITLE_FONTSIZE} center numberOfLines={1}>
        {localizedString('Average Distance')}
      </StyledTextNew>
      {hasTotal && (
        <Row
          title={localizedString('Total')}
          value={stringUtils.distanceString(category.getAverageDistance())}
          color={category.getBackgroundColorPlay()}
        />
      )}
      {average !== null && (
        <Row
          title={localizedString('Round')}
          value={stringUtils.distanceString(average)}
          color={GameConstants.getColorForScore(average)}
        />
      )}
    </>
  );
}

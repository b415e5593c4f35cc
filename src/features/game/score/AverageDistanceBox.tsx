/*
 * Draws a heading with up to two boxes, one for the player's average distance in the category and
 * one for that of the running round. The store supplies the round's average, while the category
 * object computes its own, so two further subscriptions exist only to draw the boxes again.
 * Nothing appears in rounds that aren't scored by distance, or when neither average exists.
 */
import type { CSSProperties } from 'react';
import { ScoreModes } from '@/core/enumerations';
import { GameConstants } from '@/core/look/GameConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { useLive } from '@/platform/database';
import { ScoreBox } from '@/quiz/score/ScoreBox';
import { scoreStyles } from '@/quiz/score/scoreStyles';
import { useAppSelector } from '@/store/hooks';
import { settingsSelectors } from '@/store/selectors/settingsSelectors';
import { gameSelectors } from '../gameSelectors';

interface Props {
  /**
   * Centres the heading alone; the two boxes take their layout from rowStyle.
   */
  centered?: boolean;
  rowStyle?: CSSProperties;
}

/** The player's average distance in this category, and that of the round. */
export function AverageDistanceBox({ centered = false, rowStyle }: Props) {
  const isByDistance = useAppSelector(gameSelectors.getScoreMode) === ScoreModes.DISTANCE;
  const category = useAppSelector(gameSelectors.getCategory);
  const average = useAppSelector(gameSelectors.getAverageDistance);
  const showsTotal = useAppSelector((state) => state.game.settings?.showTotalScore === true);
  // The stored average changes a moment after an answer, and may come anew from the backup.
  useLive(category?.getUserdata(false) ?? null);
  // The value itself isn't needed: reading it makes a new one redraw the boxes, which ask the
  // category directly.
  useAppSelector(settingsSelectors.getCloudLastUpdate);

  // A category without any played round has no total yet. The null check here also lets the markup
  // below use category wherever hasTotal holds.
  const hasTotal = showsTotal && category !== null && category.getTotalRoundsPlay() > 0;
  if (!isByDistance || (!hasTotal && average === null)) return null;
  return (
    <>
      <div style={{ ...scoreStyles.heading, ...(centered && { justifyContent: 'center' }) }}>
        <StyledText size={StyleConstants.GAME.SCORE_VIEW_LABEL_TITLE_FONTSIZE} numberOfLines={1}>
          {localizedString('Average Distance')}
        </StyledText>
      </div>
      {hasTotal && (
        <ScoreBox
          title={localizedString('Total')}
          value={category.getAverageDistanceString()}
          color={category.getBackgroundColorPlay()}
          style={rowStyle}
        />
      )}
      {average !== null && (
        <ScoreBox
          title={localizedString('Round')}
          value={stringUtils.distanceString(average)}
          color={GameConstants.getColorForScore(average)}
          style={rowStyle}
        />
      )}
    </>
  );
}

/*
 * Shows a short piece of the leaderboard as a card, with a link to the full one. The board comes
 * from a hook, `getExcerpt` splits it into two lists, and both are drawn by the same row
 * component, with dots between them where ranks are left out.
 */
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { BoardRows } from '../BoardRows';
import { getExcerpt } from '../board';
import { useBoard } from '../useBoard';
import classes from './summary.module.css';
import { summaryStyles as styles } from './summaryStyles';

const { COLORS } = StyleConstants;

const openBoard = () => NavigationManager.navigate('DailyChallengeLeaderboard');

/** The best players of the day, and the entries around the player. */
export function Excerpt() {
  const { top, around } = getExcerpt(useBoard());
  // Without top rows the whole card is left out, its heading and link included.
  if (top.length === 0) return null;
  // With three top rows, a second list that starts at rank 4 follows on directly; one that starts
  // at rank 5 gets the dots.
  const isApart = around.length > 0 && around[0].rank > top.length + 1;
  return (
    <section style={styles.card} data-keep-clear="rather">
      <div className={classes.head}>
        <StyledTextNew bold size="l" heading={2}>
          {localizedString('daily_summary_leaderboard_title')}
        </StyledTextNew>
        <Touchable onPress={openBoard}>
          <StyledTextNew bold size="m" color={COLORS.PRIMARY}>
            {localizedString('daily_summary_leaderboard_top100')}
          </StyledTextNew>
        </Touchable>
      </div>
      <div>
        <BoardRows rows={top} />
        {isApart && (
          <StyledTextNew center size="m" color={COLORS.DIMMED_WHITE}>
            •••
          </StyledTextNew>
        )}
        <BoardRows rows={around} />
      </div>
    </section>
  );
}

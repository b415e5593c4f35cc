/*
 * Draws single leaderboard rows, one kind for an entry of the board and one for the player. Both
 * wrap the same cells, so rank, name and points line up between them. The player's row takes its
 * name from the store and turns into a button when there is none.
 */
import type { DailyLeaderboardEntry } from '@shared/records/daily';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import classes from './summary.module.css';
import { summaryStyles as styles } from './summaryStyles';

const { COLORS } = StyleConstants;

/**
 * Tells the sign-up screen that the player came from the daily challenge.
 */
const openSignUp = () => NavigationManager.navigate('Auth', { mode: 'signup', context: 'daily' });

interface CellsProps {
  rank: number;
  rankColor: string;
  name: string;
  isBold?: boolean;
  score: number;
}

/**
 * Gives a fragment without a box of its own, because the two rows need different ones: a plain
 * element or a button. The rank has a least width and is set to its end, so that names start at
 * the same place after #7 and #12.
 */
const Cells = ({ rank, rankColor, name, isBold, score }: CellsProps) => (
  <>
    <StyledTextNew bold size="m" color={rankColor} style={{ minWidth: 38, textAlign: 'end' }}>
      #{stringUtils.numberString(rank)}
    </StyledTextNew>
    <span className={classes.name}>
      <StyledTextNew bold={isBold} size="m" numberOfLines={1}>
        {name}
      </StyledTextNew>
    </span>
    <StyledTextNew bold size="m" color={COLORS.PRIMARY}>
      {stringUtils.numberString(score)}
    </StyledTextNew>
  </>
);

interface BoardRowProps {
  /**
   * Passed beside the entry; the row doesn't take it from there.
   */
  rank: number;
  entry: DailyLeaderboardEntry;
  /** Of the rank. */
  color?: string;
}

/**
 * The colour touches the rank alone. Without one the rank is dimmed.
 */
export const BoardRow = ({ rank, entry, color = COLORS.DIMMED_WHITE }: BoardRowProps) => (
  <div style={styles.row}>
    <Cells rank={rank} rankColor={color} name={entry.displayName} score={entry.score} />
  </div>
);

/** The player's own row. Without a name it leads to one. */
export function MeRow({ rank, total, testID }: { rank: number; total: number; testID?: string }) {
  // Undefined while no user data is loaded. That and an empty name both count as having none.
  const username = useAppSelector((state) => state.user.data?.username);
  const style = { ...styles.row, ...styles.ownRow };
  // Built once for both cases below, so that the row looks the same whether or not it can be
  // pressed.
  const cells = (
    <Cells
      isBold
      rank={rank}
      rankColor={COLORS.PRIMARY}
      name={username || localizedString('daily_summary_choose_username')}
      score={total}
    />
  );
  return username ? (
    <div style={style}>{cells}</div>
  ) : (
    <Touchable onPress={openSignUp} style={style} testID={testID}>
      {cells}
    </Touchable>
  );
}

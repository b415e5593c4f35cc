import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import type { BoardRow } from './board';

const { COLORS, CORNER_RADIUS_LARGE, PADDING, TOUCH_SIZE } = StyleConstants;

/** The colours of the first three ranks. */
const MEDAL_COLORS = [COLORS.GOLD, COLORS.PLATINUM, COLORS.BRONZE];

const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  gap: PADDING.MEDIUM,
  minHeight: 34,
  // The player's own row is wider than the others, so that all texts are aligned.
  margin: `0 -${PADDING.MEDIUM}px`,
  padding: `0 ${PADDING.MEDIUM}px`,
};
const styles = {
  row,
  ownRow: {
    ...row,
    width: `calc(100% + ${2 * PADDING.MEDIUM}px)`,
    minHeight: TOUCH_SIZE,
    borderRadius: CORNER_RADIUS_LARGE,
    backgroundColor: '#243A49',
  },
  rank: { minWidth: 34 },
  name: { flex: 1, minWidth: 0 },
} as const satisfies Record<string, CSSProperties>;

const openSignUp = () => NavigationManager.navigate('Auth', { mode: 'signup', context: 'daily' });

/** The rows of the day's leaderboard. */
export const BoardRows = ({ rows }: { rows: readonly BoardRow[] }) =>
  rows.map((row) =>
    row.isOwn ? (
      <OwnRow key={row.uid} {...row} />
    ) : (
      <div key={row.uid} style={styles.row}>
        <Cells {...row} />
      </div>
    ),
  );

/** The player's own row. If the player has no name yet, a press leads to the page for it. */
function OwnRow(row: BoardRow) {
  const username = useAppSelector((state) => state.user.data?.username);
  if (username)
    return (
      <div style={styles.ownRow} data-own data-keep-clear>
        <Cells {...row} displayName={username} />
      </div>
    );
  return (
    <div data-own data-keep-clear>
      <Touchable onPress={openSignUp} style={styles.ownRow} testID="daily_leaderboard_choose_username">
        <Cells {...row} displayName={localizedString('daily_summary_choose_username')} />
      </Touchable>
    </div>
  );
}

const Cells = ({ rank, displayName, score, isOwn }: BoardRow) => (
  <>
    <StyledTextNew
      bold
      size="m"
      color={isOwn ? COLORS.PRIMARY : (MEDAL_COLORS[rank - 1] ?? COLORS.DIMMED_WHITE)}
      style={styles.rank}
    >
      #{stringUtils.numberString(rank)}
    </StyledTextNew>
    <span style={styles.name}>
      <StyledTextNew bold={isOwn} size="m" numberOfLines={1} adjustsFontSizeToFit={false}>
        {displayName}
      </StyledTextNew>
    </span>
    <StyledTextNew bold size="m" color={COLORS.PRIMARY}>
      {stringUtils.numberString(score)}
    </StyledTextNew>
  </>
);

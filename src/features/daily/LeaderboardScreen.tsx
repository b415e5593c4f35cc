import { faXmark } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { BoardRows } from './BoardRows';
import { formatDay } from './summary/formatDay';
import classes from './summary/summary.module.css';
import { summaryStyles } from './summary/summaryStyles';
import { useBoard } from './useBoard';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

const styles = {
  card: { ...summaryStyles.card, minHeight: 0 },
  header: { display: 'flex', alignItems: 'center', gap: PADDING.SMALL },
  side: {
    display: 'grid',
    placeContent: 'center',
    flex: 'none',
    width: HEIGHT.BUTTON,
    height: HEIGHT.BUTTON,
  },
  title: { flex: 1, minWidth: 0 },
  list: {
    margin: `0 -${PADDING.MEDIUM}px`,
    padding: `${PADDING.SMALL}px ${PADDING.MEDIUM}px 0`,
    borderTop: `1px solid ${COLORS.FAINT_WHITE}`,
    overflowY: 'auto',
    overscrollBehavior: 'contain',
  },
  empty: { padding: PADDING.LARGE },
} as const satisfies Record<string, CSSProperties>;

const close = () => NavigationManager.navigationRef.goBack();

/** The leaderboard of the played day, with all entries that the server lists. */
export function LeaderboardScreen() {
  const insets = useSafeArea();
  const date = useAppSelector(({ dailyChallenge }) => dailyChallenge.date);
  return (
    <main
      className={classes.page}
      style={{ ...summaryStyles.page, paddingTop: insets.top, paddingBottom: insets.bottom }}
    >
      <div className={classes.whole}>
        <section style={styles.card}>
          <header style={styles.header}>
            <Touchable
              onPress={close}
              style={styles.side}
              accessibilityLabel={localizedString('Close')}
              testID="daily_leaderboard_close"
            >
              <Icon icon={faXmark} size={22} color={COLORS.WHITE} />
            </Touchable>
            <div style={styles.title}>
              <StyledTextNew bold center size="xl" heading={1} numberOfLines={1}>
                {localizedString('daily_summary_leaderboard_title')}
              </StyledTextNew>
              <StyledTextNew center size="m" color={COLORS.DIMMED_WHITE} numberOfLines={1}>
                {formatDay(date)}
              </StyledTextNew>
            </div>
            <span style={styles.side} />
          </header>
          <List />
        </section>
      </div>
    </main>
  );
}

function List() {
  const { rows, beyond } = useBoard();
  const list = useRef<HTMLDivElement>(null);
  const isListed = rows.some(({ isOwn }) => isOwn);
  // Scrolls to the player's own entry.
  useLayoutEffect(() => {
    if (isListed) list.current?.querySelector('[data-own]')?.scrollIntoView({ block: 'center' });
  }, [isListed]);
  return (
    <div ref={list} style={styles.list} data-testid="daily_leaderboard_list">
      {rows.length === 0 && (
        <div style={styles.empty} data-testid="daily_leaderboard_empty">
          <StyledTextNew center color={COLORS.DIMMED_WHITE}>
            {localizedString('daily_leaderboard_empty')}
          </StyledTextNew>
        </div>
      )}
      <BoardRows rows={rows} />
      <BoardRows rows={beyond.filter(({ isOwn }) => isOwn)} />
    </div>
  );
}

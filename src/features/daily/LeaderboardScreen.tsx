import { faXmark } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { useEffect } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { LoadingView } from '@/kit/LoadingView';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { DailyChallengeManager } from './DailyChallengeManager';
import { BoardRow, MeRow } from './summary/rows';
import { MEDAL_COLORS } from './summary/summaryStyles';

const { COLORS, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

const styles = {
  page: {
    position: 'absolute',
    inset: 0,
    display: 'flex',
    flexDirection: 'column',
    backgroundColor: '#0e1320',
  },
  header: { display: 'flex', alignItems: 'center', padding: PADDING.MEDIUM },
  side: { display: 'grid', placeContent: 'center', flex: 'none', width: 32, height: 32 },
  title: { flex: 1 },
  list: {
    flex: 1,
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
    margin: '0 auto',
    padding: `0 ${PADDING.MEDIUM}px ${PADDING.LARGE}px`,
    overflowY: 'auto',
    overscrollBehavior: 'contain',
  },
  empty: { padding: PADDING.LARGE },
} as const satisfies Record<string, CSSProperties>;

const close = () => NavigationManager.navigationRef.goBack();

/** Today's board as far as the server lists it. */
export function LeaderboardScreen() {
  const insets = useSafeArea();
  const listed = useAppSelector(daily.selectManifestLeaderboardEntries);
  const result = useAppSelector(daily.selectServerResult);
  const history = useAppSelector(daily.selectTodayHistory);
  const rank = result ? result.rank : history?.rank;
  const isLoading = useAppSelector(daily.selectManifestStatus) === 'loading';
  // Whoever has just played knows the top before the whole board has come.
  const entries = listed.length > 0 ? listed : (result?.leaderboardTop10 ?? listed);
  useEffect(() => void DailyChallengeManager.loadManifest(), []);
  return (
    <main style={{ ...styles.page, paddingTop: insets.top, paddingBottom: insets.bottom }}>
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
          <StyledTextNew bold center size="xl" color={COLORS.DIMMED_WHITE} heading={1}>
            {localizedString('daily_summary_leaderboard_title')}
          </StyledTextNew>
        </div>
        <span style={styles.side} />
      </header>
      <div style={styles.list} data-testid="daily_leaderboard_list">
        {entries.length === 0 && isLoading && <LoadingView light />}
        {entries.length === 0 && !isLoading && (
          <div style={styles.empty} data-testid="daily_leaderboard_empty">
            <StyledTextNew center color={COLORS.DIMMED_WHITE}>
              {localizedString('daily_leaderboard_empty')}
            </StyledTextNew>
          </div>
        )}
        {entries.map((entry, index) =>
          index + 1 === rank ? (
            <MeRow
              key={entry.uid}
              rank={index + 1}
              total={result?.authoritativeScore ?? entry.score}
              testID="daily_leaderboard_choose_username"
            />
          ) : (
            <BoardRow key={entry.uid} rank={index + 1} entry={entry} color={MEDAL_COLORS[index]} />
          ),
        )}
      </div>
    </main>
  );
}

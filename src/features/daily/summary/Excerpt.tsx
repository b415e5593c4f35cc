import type { DailyLeaderboardEntry } from '@shared/records/daily';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { BoardRow, MeRow } from './rows';
import classes from './summary.module.css';
import { MEDAL_COLORS, summaryStyles as styles } from './summaryStyles';

const { COLORS } = StyleConstants;
const TOP_ROWS = 7;
const NO_ENTRIES: readonly DailyLeaderboardEntry[] = [];

const openBoard = () => NavigationManager.navigate('DailyChallengeLeaderboard');

/** The top of the day's board, and the player's surroundings on it. */
export function Excerpt({ total }: { total: number }) {
  const result = useAppSelector(daily.selectServerResult);
  const history = useAppSelector(daily.selectTodayHistory);
  const manifestEntries = useAppSelector(daily.selectManifestLeaderboardEntries);
  const uid = useAppSelector((state) => state.auth.data?.uid);
  const entries = result ? (result.leaderboardTop10 ?? NO_ENTRIES) : manifestEntries;
  if (entries.length === 0) return null;

  const ownRank = (result ? result.rank : history?.rank) ?? null;
  const { aroundMe = NO_ENTRIES, aroundMeRank } = result ?? {};
  const own = aroundMe.findIndex((entry) => entry.uid === uid);
  const hasBlock = own >= 0 && typeof aroundMeRank === 'number';
  return (
    <section style={styles.card} data-keep-clear>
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
        {entries
          .slice(0, TOP_ROWS)
          .map((entry, index) =>
            !hasBlock && index + 1 === ownRank ? (
              <MeRow key={entry.uid} rank={index + 1} total={total} />
            ) : (
              <BoardRow key={entry.uid} rank={index + 1} entry={entry} color={MEDAL_COLORS[index]} />
            ),
          )}
        {hasBlock && (
          <>
            <StyledTextNew center size="m" color={COLORS.DIMMED_WHITE}>
              •••
            </StyledTextNew>
            {aroundMe.map((entry, index) =>
              index === own ? (
                <MeRow key={entry.uid} rank={aroundMeRank} total={total} />
              ) : (
                <BoardRow key={entry.uid} rank={aroundMeRank + index - own} entry={entry} />
              ),
            )}
          </>
        )}
      </div>
    </section>
  );
}

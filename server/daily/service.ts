import { users } from '../../shared/records/accounts';
import {
  type DailyManifestRecord,
  type DailySubmitResult,
  type DailyTargetRecord,
  dailyManifestPath,
  dailyManifests,
} from '../../shared/records/daily';
import { DAILY_CHALLENGE } from '../../shared/rules/dailyChallenge';
import { CallError, toLog } from '../errors';
import { remoteConfiguration } from '../remoteConfiguration';
import { type Backend, playerOf, type Service } from '../service';
import { Board, removePlayer } from './board';
import { places } from './places';
import { Piles, toTarget } from './questions';
import { rate } from './rate';
import { forgetReader, Readers } from './readers';

const DAY = 86_400_000;
const HOUR = 3_600_000;
/**
 * How many entries the day's document lists, how many of the top a player gets, and how many on either side of their
 * own.
 */
const [BOARD, TOP, AROUND] = [100, 10, 3];
/** So many of the listed entries may come from one network, which may be a school or somebody with many accounts. */
const OF_NETWORK = 10;
/** The app always shows so many of the top; the entries around the player begin below them. */
const SHOWN_TOP = 7;
/** The shortest time between two updates of the document's board, ms. */
const BOARD_PAUSE = 5000;

const toDate = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The settings of the daily challenge, with the remote changes that apps get too. */
function readConfiguration(): typeof DAILY_CHALLENGE {
  const changed = remoteConfiguration.DAILY_CHALLENGE;
  return { ...DAILY_CHALLENGE, ...(typeof changed === 'object' && changed) };
}

/** Publishes the questions of each day and stores the players' results. The first result of a day counts. */
export function createDaily({ database, documents, erasers }: Backend) {
  const report = (error: unknown) => console.error('daily challenge:', toLog(error));

  const boardTimers = new Map<string, NodeJS.Timeout>();
  /** Updates the board a little later, once for many results. */
  function refreshBoard(date: string): void {
    if (boardTimers.has(date)) return;
    const write = async () => {
      boardTimers.delete(date);
      const entries = await new Board(database, date).top(BOARD, OF_NETWORK);
      await documents.transaction(({ update }) =>
        update(dailyManifestPath(date), { leaderboard: { entries } }),
      );
    };
    boardTimers.set(
      date,
      setTimeout(() => void write().catch(report), BOARD_PAUSE),
    );
  }

  /** Where the places are that the days before one have asked. */
  async function readRecent(date: string): Promise<DailyTargetRecord['coordinates'][]> {
    const { recentRepeatWindowDays } = DAILY_CHALLENGE.selectionRules;
    const days = await Promise.all(
      Array.from({ length: recentRepeatWindowDays }, (_, before) =>
        documents.get(dailyManifestPath(toDate(Date.parse(date) - (before + 1) * DAY))),
      ),
    );
    return days.flatMap((day) => day?.targets.map(({ coordinates }) => coordinates) ?? []);
  }

  /** Creates the documents of today and tomorrow unless another process has. */
  async function prepare(): Promise<void> {
    for (const date of [toDate(Date.now()), toDate(Date.now() + DAY)]) {
      const path = dailyManifestPath(date);
      if (await documents.get(path)) continue;
      const targets = new Piles(places, date).next(await readRecent(date)).map(toTarget);
      await documents.transaction(async ({ get, set }) => {
        if (!(await get(path))) await set(path, { targets, leaderboard: { entries: [] } });
      });
    }
    // A process that has ended may have left a board without its last results.
    refreshBoard(toDate(Date.now()));
  }

  // The board shows the present names of the accounts.
  documents.follow(users, (_, before, after) => {
    if (before?.username !== after?.username) refreshBoard(toDate(Date.now()));
  });

  void prepare().catch(report);
  const preparation = setInterval(() => void prepare().catch(report), HOUR);

  // Removes a deleted account from all boards.
  erasers.push(async (uid, { sql, get, update }) => {
    await removePlayer(sql, uid);
    await forgetReader(sql, uid);
    const boards = await sql.query<{ path: string }>(
      `select path from documents where collection = 'DailyChallengeData' and data @> $1::jsonb`,
      [JSON.stringify({ leaderboard: { entries: [{ uid }] } })],
    );
    for (const { path } of boards) {
      const day = await get<DailyManifestRecord>(path);
      const entries = day?.leaderboard?.entries.filter((entry) => entry.uid !== uid) ?? [];
      await update<DailyManifestRecord>(path, { leaderboard: { entries } });
    }
  });

  /** The questions that were read last. They never change. */
  let latest: { date: string; targets: DailyTargetRecord[] } | null = null;

  async function getTargets(date: string): Promise<DailyTargetRecord[]> {
    const { submissionGraceWindowMs } = readConfiguration();
    const now = Date.now();
    if (date === toDate(now) || date === toDate(now - submissionGraceWindowMs)) {
      if (latest?.date === date) return latest.targets;
      let day = await documents.get(dailyManifestPath(date));
      if (!day) {
        await prepare();
        day = await documents.get(dailyManifestPath(date));
      }
      if (day) {
        latest = { date, targets: day.targets };
        return day.targets;
      }
    }
    throw new CallError('failed-precondition', 'This day is over.');
  }

  const readers = new Readers(database);
  documents.followReaders(dailyManifests, (date, who) => {
    if (date === toDate(Date.now())) void readers.note(date, who).catch(report);
  });

  return {
    hourly: () => readers.tidy(),
    calls: {
      async submitDaily({ date, taps }, caller) {
        const { uid } = playerOf(caller);
        const targets = await getTargets(date);
        const seenFor = await readers.findTime(date, caller);
        const played = rate({ targets, taps, config: readConfiguration(), seenFor });
        const player = { uid, address: caller.address };
        const standing = await new Board(database, date).take(player, played, AROUND, TOP);
        if (!standing) throw new CallError('unauthenticated', 'online_error_unauthorized');
        const { isNew, history, rank, best, top, around } = standing;
        const result: DailySubmitResult = {
          authoritativeScore: history.score,
          msTotal: history.msTotal,
          rank,
          personalBest: best,
          perQuestion: history.perQuestion,
          leaderboardTop10: top,
          aroundMe: rank > SHOWN_TOP ? around.slice(Math.max(0, SHOWN_TOP + AROUND + 1 - rank)) : [],
          aroundMeRank: rank,
        };
        if (!isNew) throw new CallError('already-exists', 'This day has been played before.', result);
        if (rank <= BOARD) refreshBoard(date);
        return result;
      },

      async setDailyDisplayName({ date }, caller) {
        playerOf(caller);
        await getTargets(date);
        refreshBoard(date);
      },
    },

    stop() {
      clearInterval(preparation);
      for (const timer of boardTimers.values()) clearTimeout(timer);
    },
  } satisfies Service;
}

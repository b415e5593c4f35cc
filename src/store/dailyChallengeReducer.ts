import type {
  DailyManifestRecord,
  DailyQuestionScore,
  DailySubmitResult,
  DailyTap,
  DailyTargetRecord,
} from '@shared/records/daily';
import { defineSlice, type SliceAction } from './defineSlice';

/** A question, with its place's coordinates in the form that the maps use. */
export interface DailyTarget extends Omit<DailyTargetRecord, 'coordinates'> {
  coordinates: { latitude: number; longitude: number };
}

export interface DailyChallengeManifest extends Omit<DailyManifestRecord, 'targets'> {
  /** The UTC day, "2027-03-01". */
  date: string;
  targets: readonly DailyTarget[];
}

export type DailyManifestStatus = 'idle' | 'loading' | 'ready' | 'not-yet-generated' | 'error';

export type DailySessionStatus =
  | 'idle'
  | 'countdown'
  | 'reading'
  | 'tapping'
  | 'revealing'
  | 'submitting'
  | 'done'
  | 'submit-error'
  /** Today was played in an earlier session. */
  | 'submitted-prior';

/** A question's score. Results of older versions lack some fields. */
export type KnownQuestionScore = Omit<DailyQuestionScore, 'distanceKm'> &
  Partial<Pick<DailyQuestionScore, 'distanceKm'>>;

export interface DailyWeekEntry {
  date: string;
  score: number;
  rank: number | null;
}

export interface TodayHistory {
  score: number;
  rank: number | null;
  msTotal: number;
}

/** What is stored for each profile: the day that it sees, its answers and its last week. */
export interface DailySessionSnapshot {
  /** The account that the day belongs to; null while the player has none. */
  uid: string | null;
  /** The UTC day; null before the first one. */
  date: string | null;
  manifest: DailyChallengeManifest | null;
  sessionStatus: DailySessionStatus;
  currentQuestionIdx: number;
  /** How long the question had been open when the player left it, ms. */
  pausedElapsedMs: number | null;
  taps: readonly DailyTap[];
  localScores: readonly KnownQuestionScore[];
  serverResult: Partial<DailySubmitResult> | null;
  submissionError: string | null;
  todayHistory: TodayHistory | null;
  /** The last seven UTC days. */
  weekHistory: readonly DailyWeekEntry[] | null;
}

export interface DailyChallengeState extends DailySessionSnapshot {
  /** The profile whose day is shown. */
  profileId: string | null;
  manifestStatus: DailyManifestStatus;
  /** When the question's clock started, ms since 1970. */
  questionStartedAt: number | null;
  countdownStartedAt: number | null;
  /** The player's pin, while it can still be moved. */
  provisionalTap: Omit<DailyTap, 'idx'> | null;
  /** The player opened the reminder's notification, and the home view hasn't reacted to it yet. */
  pendingNotificationOpen: boolean;
}

/** A day that the player hasn't begun. */
const NOT_BEGUN = {
  sessionStatus: 'idle',
  currentQuestionIdx: 0,
  questionStartedAt: null,
  countdownStartedAt: null,
  pausedElapsedMs: null,
  taps: [],
  localScores: [],
  provisionalTap: null,
  serverResult: null,
  submissionError: null,
  todayHistory: null,
} satisfies Partial<DailyChallengeState>;

/** The same for a player without a last week. The questions stay, as all players have the same. */
const NEW_PLAYER = { ...NOT_BEGUN, uid: null, weekHistory: null };

const initialState: DailyChallengeState = {
  ...NEW_PLAYER,
  profileId: null,
  date: null,
  manifest: null,
  manifestStatus: 'idle',
  pendingNotificationOpen: false,
};

/** The result that counts, which may come from another device, and its place in the week. */
function toHistory(
  { date, weekHistory, localScores }: DailyChallengeState,
  result: Partial<DailySubmitResult> | null,
): Partial<DailyChallengeState> {
  const { authoritativeScore: score, rank = null, msTotal = 0, perQuestion } = result ?? {};
  if (date === null || typeof score !== 'number') return {};
  const others = (weekHistory ?? []).filter((day) => day.date !== date);
  return {
    todayHistory: { score, rank, msTotal },
    weekHistory: [...others, { date, score, rank }],
    localScores: perQuestion ?? localScores,
  };
}

type Clocks = Pick<DailyChallengeState, 'questionStartedAt' | 'countdownStartedAt'>;

/** The changes of the day. Only the daily challenge makes them, but for `notificationOpenHandled`. */
const { actions, reducer: change } = defineSlice('daily_challenge:action', initialState, {
  manifestLoading: (state, date: string) => ({
    ...(state.date !== date && { ...NOT_BEGUN, manifest: null }),
    manifestStatus: 'loading',
    date,
  }),
  manifestLoaded: (_, manifest: DailyChallengeManifest) => ({ manifest, manifestStatus: 'ready' }),
  manifestError: (_, manifestStatus: 'not-yet-generated' | 'error') => ({ manifestStatus }),

  /** Without a countdown the first question is shown at once. */
  sessionStarted: (_, countdownStartedAt: number | null) => ({
    ...NOT_BEGUN,
    sessionStatus: countdownStartedAt === null ? 'reading' : 'countdown',
    countdownStartedAt,
  }),
  phaseAdvanced: ({ pausedElapsedMs }, sessionStatus: DailySessionStatus, clocks: Partial<Clocks>) => ({
    ...clocks,
    sessionStatus,
    pausedElapsedMs: sessionStatus === 'tapping' ? null : pausedElapsedMs,
  }),
  tappingPaused: (_, pausedElapsedMs: number) => ({ pausedElapsedMs }),
  provisionalTapPlaced: (_, provisionalTap: Omit<DailyTap, 'idx'>) => ({ provisionalTap }),
  provisionalTapCleared: () => ({ provisionalTap: null }),
  tapCommitted: ({ taps, localScores }, tap: DailyTap, localScore: DailyQuestionScore) => ({
    taps: [...taps, tap],
    localScores: [...localScores, localScore],
    sessionStatus: 'revealing',
    provisionalTap: null,
  }),
  questionAdvanced: ({ currentQuestionIdx }) => ({
    currentQuestionIdx: currentQuestionIdx + 1,
    sessionStatus: 'reading',
  }),

  sessionSubmitting: () => ({ sessionStatus: 'submitting' }),
  sessionSubmitted: (state, serverResult: Partial<DailySubmitResult> | null) => ({
    ...toHistory(state, serverResult),
    sessionStatus: 'done',
    serverResult,
  }),
  submissionFailed: (_, submissionError: string) => ({ sessionStatus: 'submit-error', submissionError }),

  todayHistoryLoaded(state, todayHistory: TodayHistory, perQuestion: readonly KnownQuestionScore[] | null) {
    // A session that has begun isn't replaced.
    if (state.sessionStatus !== 'idle' && state.sessionStatus !== 'submitted-prior') return { todayHistory };
    const localScores = perQuestion ?? state.localScores;
    return { todayHistory, localScores, sessionStatus: 'submitted-prior' };
  },
  weekHistoryLoaded: (_, weekHistory: readonly DailyWeekEntry[]) => ({ weekHistory }),

  /** Shows the day of a profile, which has none at first. */
  sessionRestored: (_, profileId: string, snapshot: DailySessionSnapshot | null) => ({
    ...NEW_PLAYER,
    ...(snapshot && { ...snapshot, manifestStatus: snapshot.manifest ? 'ready' : 'idle' }),
    profileId,
  }),
  sessionReset: () => NEW_PLAYER,
  accountFound: (_, uid: string) => ({ uid }),

  notificationOpenRequested: () => ({ pendingNotificationOpen: true }),
  notificationOpenHandled: () => ({ pendingNotificationOpen: false }),
});

export const dailyChallengeActions = actions;

/** What must still be shown when a reply arrives. Otherwise it is about another day or player. */
type Subject = Partial<Pick<DailyChallengeState, 'date' | 'uid' | 'taps'>>;

const isShown = (state: DailyChallengeState, of: Subject) =>
  (Object.keys(of) as (keyof Subject)[]).every((field) => state[field] === of[field]);

export const reducer = (state = initialState, action: SliceAction & { of?: Subject }): DailyChallengeState =>
  action.of && !isShown(state, action.of) ? state : change(state, action);

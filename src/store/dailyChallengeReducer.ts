import type {
  DailyManifestRecord,
  DailyQuestionScore,
  DailySubmitResult,
  DailyTap,
  DailyTargetRecord,
} from '@shared/records/daily';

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

export const ACTION = {
  MANIFEST_LOADING: 'daily_challenge:action:manifest_loading',
  MANIFEST_LOADED: 'daily_challenge:action:manifest_loaded',
  MANIFEST_ERROR: 'daily_challenge:action:manifest_error',
  SESSION_STARTED: 'daily_challenge:action:session_started',
  PHASE_ADVANCED: 'daily_challenge:action:phase_advanced',
  TAPPING_PAUSED: 'daily_challenge:action:tapping_paused',
  TAP_COMMITTED: 'daily_challenge:action:tap_committed',
  PROVISIONAL_TAP_PLACED: 'daily_challenge:action:provisional_tap_placed',
  PROVISIONAL_TAP_CLEARED: 'daily_challenge:action:provisional_tap_cleared',
  QUESTION_ADVANCED: 'daily_challenge:action:question_advanced',
  SESSION_SUBMITTING: 'daily_challenge:action:session_submitting',
  SESSION_SUBMITTED: 'daily_challenge:action:session_submitted',
  SUBMISSION_FAILED: 'daily_challenge:action:submission_failed',
  SESSION_RESTORED: 'daily_challenge:action:session_restored',
  ACCOUNT_FOUND: 'daily_challenge:action:account_found',
  TODAY_HISTORY_LOADED: 'daily_challenge:action:today_history_loaded',
  WEEK_HISTORY_LOADED: 'daily_challenge:action:week_history_loaded',
  SESSION_RESET: 'daily_challenge:action:session_reset',
  NOTIFICATION_OPEN_REQUESTED: 'daily_challenge:action:notification_open_requested',
  NOTIFICATION_OPEN_HANDLED: 'daily_challenge:action:notification_open_handled',
} as const;

type Phase = Pick<DailyChallengeState, 'questionStartedAt' | 'countdownStartedAt'>;

/** What must still be shown when a reply arrives. Otherwise it is about another day or player. */
type Subject = Partial<Pick<DailyChallengeState, 'date' | 'uid' | 'taps'>>;

export type DailyChallengeAction = { of?: Subject } & Change;

type Change =
  | { type: typeof ACTION.MANIFEST_LOADING; payload: { date: string } }
  | { type: typeof ACTION.MANIFEST_LOADED; payload: { manifest: DailyChallengeManifest } }
  | { type: typeof ACTION.MANIFEST_ERROR; payload: { status: 'not-yet-generated' | 'error' } }
  | {
      type: typeof ACTION.SESSION_STARTED;
      payload: { countdown: boolean; countdownStartedAt: number | null };
    }
  | { type: typeof ACTION.PHASE_ADVANCED; payload: { status: DailySessionStatus } & Partial<Phase> }
  | { type: typeof ACTION.TAPPING_PAUSED; payload: { pausedElapsedMs: number } }
  | { type: typeof ACTION.TAP_COMMITTED; payload: { tap: DailyTap; localScore: DailyQuestionScore } }
  | { type: typeof ACTION.PROVISIONAL_TAP_PLACED; payload: { tap: Omit<DailyTap, 'idx'> } }
  | { type: typeof ACTION.PROVISIONAL_TAP_CLEARED }
  | { type: typeof ACTION.QUESTION_ADVANCED }
  | { type: typeof ACTION.SESSION_SUBMITTING }
  | { type: typeof ACTION.SESSION_SUBMITTED; payload: { result: Partial<DailySubmitResult> | null } }
  | { type: typeof ACTION.SUBMISSION_FAILED; payload: { error: string } }
  | {
      type: typeof ACTION.SESSION_RESTORED;
      payload: { profileId: string; snapshot: DailySessionSnapshot | null };
    }
  | { type: typeof ACTION.ACCOUNT_FOUND; payload: { uid: string } }
  | {
      type: typeof ACTION.TODAY_HISTORY_LOADED;
      payload: { history: TodayHistory | null; perQuestion: readonly KnownQuestionScore[] | null };
    }
  | { type: typeof ACTION.WEEK_HISTORY_LOADED; payload: { weekHistory: readonly DailyWeekEntry[] } }
  | { type: typeof ACTION.SESSION_RESET }
  | { type: typeof ACTION.NOTIFICATION_OPEN_REQUESTED }
  | { type: typeof ACTION.NOTIFICATION_OPEN_HANDLED };

const initialState: DailyChallengeState = {
  profileId: null,
  uid: null,
  date: null,
  manifest: null,
  manifestStatus: 'idle',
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
  weekHistory: null,
  pendingNotificationOpen: false,
};

/** The day before anybody plays it. Its questions are the same for all players. */
const toEmptyDay = ({
  profileId,
  date,
  manifest,
  manifestStatus,
  pendingNotificationOpen,
}: DailyChallengeState): DailyChallengeState => ({
  ...initialState,
  ...{ profileId, date, manifest, manifestStatus, pendingNotificationOpen },
});

const isShown = (state: DailyChallengeState, of: Subject) =>
  (Object.keys(of) as (keyof Subject)[]).every((field) => state[field] === of[field]);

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

export function reducer(
  state: DailyChallengeState = initialState,
  action: DailyChallengeAction,
): DailyChallengeState {
  if (action.of && !isShown(state, action.of)) return state;
  switch (action.type) {
    case ACTION.MANIFEST_LOADING: {
      const { date } = action.payload;
      const { profileId, uid, weekHistory, pendingNotificationOpen } = state;
      // A new day starts without the old day's session.
      const kept =
        state.date === null || state.date === date
          ? state
          : { ...initialState, profileId, uid, weekHistory, pendingNotificationOpen };
      return { ...kept, manifestStatus: 'loading', date };
    }
    case ACTION.MANIFEST_LOADED:
      return { ...state, manifest: action.payload.manifest, manifestStatus: 'ready' };
    case ACTION.MANIFEST_ERROR:
      return { ...state, manifestStatus: action.payload.status };
    case ACTION.SESSION_STARTED:
      return {
        ...state,
        sessionStatus: action.payload.countdown ? 'countdown' : 'reading',
        countdownStartedAt: action.payload.countdownStartedAt,
        currentQuestionIdx: 0,
        taps: [],
        localScores: [],
        serverResult: null,
        submissionError: null,
      };
    case ACTION.PHASE_ADVANCED: {
      const { status, ...times } = action.payload;
      const pausedElapsedMs = status === 'tapping' ? null : state.pausedElapsedMs;
      return { ...state, ...times, sessionStatus: status, pausedElapsedMs };
    }
    case ACTION.TAPPING_PAUSED:
      return { ...state, ...action.payload };
    case ACTION.TAP_COMMITTED:
      return {
        ...state,
        taps: [...state.taps, action.payload.tap],
        localScores: [...state.localScores, action.payload.localScore],
        sessionStatus: 'revealing',
        provisionalTap: null,
      };
    case ACTION.PROVISIONAL_TAP_PLACED:
      return { ...state, provisionalTap: action.payload.tap };
    case ACTION.PROVISIONAL_TAP_CLEARED:
      return { ...state, provisionalTap: null };
    case ACTION.QUESTION_ADVANCED:
      return { ...state, currentQuestionIdx: state.currentQuestionIdx + 1, sessionStatus: 'reading' };
    case ACTION.SESSION_SUBMITTING:
      return { ...state, sessionStatus: 'submitting' };
    case ACTION.SESSION_SUBMITTED: {
      const { result } = action.payload;
      return { ...state, ...toHistory(state, result), sessionStatus: 'done', serverResult: result };
    }
    case ACTION.SUBMISSION_FAILED:
      return { ...state, sessionStatus: 'submit-error', submissionError: action.payload.error };
    case ACTION.SESSION_RESTORED: {
      const { profileId, snapshot } = action.payload;
      if (!snapshot) return { ...toEmptyDay(state), profileId };
      const manifestStatus = snapshot.manifest ? 'ready' : 'idle';
      return { ...toEmptyDay(state), ...snapshot, profileId, manifestStatus };
    }
    case ACTION.ACCOUNT_FOUND:
      return { ...state, uid: action.payload.uid };
    case ACTION.TODAY_HISTORY_LOADED: {
      const { history, perQuestion } = action.payload;
      // A session that has begun isn't replaced.
      if (state.sessionStatus !== 'idle' && state.sessionStatus !== 'submitted-prior')
        return { ...state, todayHistory: history };
      return {
        ...state,
        todayHistory: history,
        localScores: perQuestion ?? state.localScores,
        sessionStatus: history ? 'submitted-prior' : state.sessionStatus,
      };
    }
    case ACTION.WEEK_HISTORY_LOADED:
      return { ...state, weekHistory: action.payload.weekHistory };
    case ACTION.SESSION_RESET:
      return toEmptyDay(state);
    case ACTION.NOTIFICATION_OPEN_REQUESTED:
      return { ...state, pendingNotificationOpen: true };
    case ACTION.NOTIFICATION_OPEN_HANDLED:
      return { ...state, pendingNotificationOpen: false };
    default:
      return state;
  }
}

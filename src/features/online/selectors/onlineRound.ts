import type { OnlineRound } from '@shared/records/online';
import { CountryModes, GameStates, GameType, ScoreModes } from '@/core/enumerations';
import { MapSettings } from '@/core/settings/MapSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { Round } from '@/quiz/rounds/Round';
import { createListSelector } from '@/store/createListSelector';
import { AnswerStates } from '@/store/onlineRecords';
import { authSelectors } from '@/store/selectors/authSelectors';
import type { RootState } from '@/store/store';
import { getShownAnswers } from '../rules/taskResults';
import { onlineActiveSelectors as active } from './onlineActiveSelectors';

const PHASES: Partial<Record<GameStates, Round['phase']>> = {
  [GameStates.ACTIVE]: 'asking',
  [GameStates.ROUND_RESULTS]: 'result',
};

/** The rows of the score column beside those of the players: the number of questions, and the clock. */
const SCORE_HEAD = 3;
/** With more rows some of the players aren't visible. */
const MOST_ROWS = 8;

/** While a question is open, the player only sees their own answer. */
const getAnswers = createListSelector(
  [
    (state: RootState) => active.getActiveGame(state)?.users,
    authSelectors.getUserId,
    (state: RootState) => active.getActiveGameState(state) === GameStates.ACTIVE,
    active.getOwnAnswer,
    active.getActiveGameTaskAnswers,
  ],
  (users, uid, isAsking, own, answers) =>
    getShownAnswers(users, isAsking ? (uid && own ? { [uid]: own } : {}) : answers, uid),
);

/** What the questions of the present and of the last round have in common. */
const describeQuestion = (round: OnlineRound | null) => ({
  places: null,
  hasPlayers: true,
  hasLines: round?.scoreMode === ScoreModes.DISTANCE,
  showsNearby: false,
  countryMode: round?.gameSettings.countryMode ?? CountryModes.COUNTRY,
  showsCountry: round?.gameSettings.showCountryForCapitals ?? false,
});

/** The round of the open game in the form that its screen needs. */
export const getOnlineRound = createListSelector(
  [
    active.getActiveRound,
    active.getActiveGameState,
    active.getActiveGameTaskId,
    active.getActiveQVStaticLocation,
    active.getActiveRoundCategory,
    active.getActiveGameType,
    active.getLocationOptions,
    getAnswers,
    authSelectors.getUserId,
    active.shouldShowNextButton,
    (state) => active.getActiveAnswerState(state) === AnswerStates.SENDING,
    (state) => active.getActiveRoundHighscores(state)?.length ?? 0,
  ],
  (
    round,
    gameState,
    taskId,
    target,
    category,
    type,
    options,
    answers,
    uid,
    canGoOn,
    isSending,
    players,
  ): Round => {
    const isChoice = type === GameType.OPTIONS;
    return {
      ...describeQuestion(round),
      phase: PHASES[gameState] ?? null,
      turn: `${taskId}`,
      category,
      target,
      isChoice,
      options: isChoice || category?.isPlaceCategory ? options : null,
      answer: answers.find(({ userId }) => userId === uid) ?? null,
      answers,
      lightsAnswer: MapSettings.getHighlightSelection(),
      canGoOn,
      isSending,
      scoreRows: Math.min(players, MOST_ROWS) + SCORE_HEAD,
    };
  },
);

/** A question of the last round with the answers of all players, in the same form; null if there is none. */
export const getLastRoundQuestion = createListSelector(
  [
    active.getLastRound,
    active.getLastRoundCategory,
    (state: RootState) => active.getActiveGame(state)?.users,
    authSelectors.getUserId,
    (_: RootState, index: number) => index,
  ],
  (round, category, users, uid, index): Round | null => {
    const task = round?.gameTasks[index];
    if (!task) return null;
    return {
      ...describeQuestion(round),
      phase: 'result',
      turn: `${index}`,
      category,
      target: QVStaticLocation.getById(task.locationId),
      isChoice: false,
      options: null,
      answer: null,
      answers: getShownAnswers(users, task.answers, uid),
      lightsAnswer: false,
      canGoOn: false,
      isSending: false,
      scoreRows: 0,
    };
  },
);

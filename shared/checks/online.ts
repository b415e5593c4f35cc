import * as v from 'valibot';
import type { LiveGameNode, OnlineAnswer, OnlineGame, OnlineRound } from '../records/online';
import { count, latitude, longitude, mapOf, once, shortText, timestampSchema, within } from './common';

const time = v.optional(v.nullable(timestampSchema));
/** Metres. No two places are farther apart. */
const distance = within(0, 20_100_000);
/** Metres, summed over all questions of a round. */
const sumOfDistances = within(0, 1e12);

const onlineGameUserSchema = v.object({
  userId: shortText,
  role: v.picklist(['server', 'user']),
  created: time,
  lastActive: time,
  username: shortText,
  displayName: shortText,
  totalScore: count,
  totalRoundsPlayed: count,
  currentRoundStarted: v.boolean(),
  currentRoundFinished: v.boolean(),
  currentRoundScore: count,
  currentRoundDistance: sumOfDistances,
  lastRoundScore: count,
});

export const onlineGameSchema: v.GenericSchema<unknown, OnlineGame> = v.object({
  serverUserId: shortText,
  type: v.picklist(['live', 'rounds']),
  version: count,
  created: time,
  updated: time,
  currentCategoryId: shortText,
  currentRoundState: v.picklist(['idle', 'active']),
  numRounds: count,
  numUsers: count,
  users: v.optional(mapOf(onlineGameUserSchema, 200)),
});

export const onlineAnswerSchema: v.GenericSchema<OnlineAnswer> = v.object({
  userId: v.optional(shortText),
  confirmed: v.boolean(),
  coordinate: v.object({ latitude, longitude }),
  locationId: v.optional(v.nullable(shortText)),
  resultStatus: v.picklist(['no_result', 'right', 'wrong', 'close', 'distance', 'timer_ended']),
  distance,
  score: v.picklist([0, 1]),
});

/** The answers to one question, by player. */
const answersSchema = once(mapOf(once(onlineAnswerSchema), 200));

const onlineGameTaskSchema = v.object({
  index: count,
  locationId: shortText,
  optionLocationIds: v.nullable(v.pipe(v.array(shortText), v.maxLength(20))),
  state: v.picklist([0, 1, 2]),
  answers: v.optional(v.nullable(answersSchema)),
});

const onlineGameSettingsSchema = v.object({
  showPins: v.boolean(),
  gameType: v.picklist([0, 1]),
  countryMode: v.picklist(['COUNTRY', 'CAPITAL', 'FLAG', 'HYBRID']),
  gameTimer: count,
  showCountryForCapitals: v.boolean(),
});

/** The host's map style. Only the app knows its fields; the server limits its size and passes it on. */
const look = v.optional(
  v.nullable(
    v.pipe(
      v.record(v.string(), v.unknown()),
      v.check((value) => JSON.stringify(value).length <= 20_000, 'too long'),
    ),
  ),
);

export const onlineRoundSchema: v.GenericSchema<unknown, OnlineRound> = v.object({
  creatorUserId: shortText,
  version: v.optional(count),
  created: time,
  categoryId: shortText,
  gameTasks: mapOf(onlineGameTaskSchema, 500),
  gameState: v.picklist(['idle', 'active', 'round_results', 'final_results']),
  currentGameTaskId: v.nullable(shortText),
  gameSettings: onlineGameSettingsSchema,
  scoreMode: v.picklist(['distance', 'options']),
  mapSettings: look,
  mapTheme: look,
});

export const liveGameNodeSchema: v.GenericSchema<unknown, LiveGameNode> = v.object({
  serverUserId: shortText,
  updated: time,
  answers: v.optional(mapOf(answersSchema, 500)),
  currentTimer: v.optional(count),
});

import * as v from 'valibot';
import { cloudUserSchema } from './checks/accounts';
import { analyticsBatchSchema } from './checks/analytics';
import { shortText } from './checks/common';
import { dailySubmissionSchema, dailySubmitResultSchema, dateSchema } from './checks/daily';
import { onlineAnswerSchema } from './checks/online';
import { reminderSchema, subscriptionSchema } from './checks/reminders';

/**
 * Every call from the app to the server. Its parameters and its reply are schemas, which give both the check and the
 * type. The app imports only the types.
 */

const call = <P extends v.GenericSchema, R extends v.GenericSchema>(params: P, reply: R) => ({
  params,
  reply,
});

const nothing = v.object({});
const done = v.void();
const email = v.pipe(v.string(), v.maxLength(254));
const password = v.pipe(v.string(), v.maxLength(200));
const credentials = v.object({ email, password });
/**
 * Identifies a device that has signed in before. Its wrong passwords are counted separately, so that strangers can't
 * lock it out.
 */
const device = v.pipe(v.string(), v.maxLength(100));
const entrance = v.object({ email, password, device: v.optional(device) });
const session = v.object({
  user: cloudUserSchema,
  device,
  /** The device sends it with every call from now on. */
  token: v.string(),
});
const gameId = v.pipe(v.string(), v.maxLength(20));
const game = v.object({ gameId });

export const calls = {
  createAccount: call(entrance, session),
  signIn: call(entrance, session),
  signOut: call(nothing, done),
  reauthenticate: call(credentials, cloudUserSchema),
  updatePassword: call(v.object({ password }), done),
  deleteAccount: call(nothing, done),
  sendPasswordReset: call(v.object({ email, language: shortText }), done),

  migrate: call(
    v.object({ legacyCredentials: v.unknown() }),
    v.object({ credentials: v.optional(v.object({ username: v.string(), password: v.string() })) }),
  ),
  create_user: call(v.object({ displayName: shortText }), done),
  check_username: call(v.object({ username: shortText }), v.object({ available: v.boolean() })),
  update_username: call(v.object({ username: shortText }), done),
  update_email: call(v.object({ email }), done),
  upgrade_to_full_account: call(credentials, done),

  join_game: call(game, done),
  leave_game: call(game, done),
  /** Finds the players of the game who aren't looking at the app. */
  find_absent: call(game, v.object({ uids: v.array(v.string()) })),
  start_round: call(game, done),
  send_answer: call(v.object({ gameId, gameTaskId: shortText, answer: onlineAnswerSchema }), done),
  end_round: call(game, done),
  server_end_round: call(game, done),

  sendFeedback: call(
    v.object({
      message: v.pipe(v.string(), v.maxLength(5000)),
      locationId: v.optional(v.nullable(shortText)),
      language: shortText,
      appVersion: shortText,
      deviceType: shortText,
    }),
    done,
  ),
  ingestAnalytics: call(analyticsBatchSchema, done),
  /** The key that a browser needs to subscribe to push notifications. */
  pushKey: call(nothing, v.object({ publicKey: v.string() })),
  /** Replaces all reminders of a device. */
  setReminders: call(
    v.object({
      subscription: subscriptionSchema,
      reminders: v.pipe(v.array(reminderSchema), v.maxLength(500)),
    }),
    /** Identifies the device. The app stores it in the player's account, for notices about games. */
    v.object({ token: v.string() }),
  ),

  submitDaily: call(dailySubmissionSchema, dailySubmitResultSchema),
  setDailyDisplayName: call(v.object({ date: dateSchema }), done),

  readDocument: call(
    v.object({ path: v.string() }),
    v.object({ version: v.number(), data: v.nullable(v.record(v.string(), v.unknown())) }),
  ),
  documentExists: call(v.object({ path: v.string() }), v.object({ exists: v.boolean() })),
  queryDocuments: call(
    v.object({
      collection: v.string(),
      /** Fields with the values that they must have. */
      where: v.optional(v.record(v.string(), v.union([v.string(), v.number(), v.boolean()]))),
      /** The smallest and the largest id to find. */
      from: v.optional(v.string()),
      to: v.optional(v.string()),
    }),
    v.object({
      documents: v.array(v.object({ id: v.string(), data: v.record(v.string(), v.unknown()) })),
    }),
  ),
};

export type CallName = keyof typeof calls;
export type CallParams<N extends CallName> = v.InferInput<(typeof calls)[N]['params']>;
export type CallReply<N extends CallName> = v.InferOutput<(typeof calls)[N]['reply']>;

/** "onlineAPICallable" runs the call that `method` names, and also tells the server's time. */
export const apiRequest = v.object({
  method: shortText,
  params: v.unknown(),
  language: shortText,
  appVersion: shortText,
});
export type ApiRequest<N extends CallName> = v.InferInput<typeof apiRequest> & {
  method: N;
  params: CallParams<N>;
};
export interface ApiResponse<N extends CallName> {
  /** Whole seconds since 1970. */
  serverTimestamp: number;
  data: CallReply<N>;
}

/**
 * The error of a call. `message` is shown to players: a sentence, or the key of one of the app's texts
 * ("online_error_...").
 */
export interface Failure {
  code: string;
  message: string;
  details?: unknown;
}

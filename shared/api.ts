import * as v from 'valibot';
import { cloudUserSchema } from './checks/accounts';
import { analyticsBatchSchema } from './checks/analytics';
import { shortText } from './checks/common';
import { dailySubmissionSchema, dailySubmitResultSchema, dateSchema } from './checks/daily';
import { onlineAnswerSchema } from './checks/online';
import { reminderSchema, subscriptionSchema } from './checks/reminders';

/**
 * Every call from the app to the server: what it takes and what it answers, each as a schema that gives both the
 * check and the type. The app imports only the types.
 */

const call = <P extends v.GenericSchema, R extends v.GenericSchema>(params: P, reply: R) => ({
  params,
  reply,
});

const nothing = v.object({});
const email = v.pipe(v.string(), v.maxLength(254));
const password = v.pipe(v.string(), v.maxLength(200));
const credentials = v.object({ email, password });
/** Marks a device that has signed in before: others who guess the password don't keep it out. */
const device = v.pipe(v.string(), v.maxLength(100));
const entrance = v.object({ email, password, device: v.optional(device) });
const session = v.object({
  user: cloudUserSchema,
  device,
  /** Proves the sign-in from now on. */
  token: v.string(),
});
const gameId = v.pipe(v.string(), v.maxLength(20));
const game = v.object({ gameId });

/** What "onlineAPICallable" does, by its parameter `method`. */
export const methods = {
  migrate: call(
    v.object({ legacyCredentials: v.unknown() }),
    v.object({ credentials: v.optional(v.object({ username: v.string(), password: v.string() })) }),
  ),
  create_user: call(v.object({ displayName: shortText }), nothing),
  check_username: call(v.object({ username: shortText }), v.object({ available: v.boolean() })),
  update_username: call(v.object({ username: shortText }), nothing),
  update_email: call(v.object({ email }), nothing),
  upgrade_to_full_account: call(credentials, nothing),
  join_game: call(game, nothing),
  leave_game: call(game, nothing),
  /** Players of the game who have no line to the server. */
  find_absent: call(game, v.object({ uids: v.array(v.string()) })),
  start_round: call(game, nothing),
  send_answer: call(v.object({ gameId, gameTaskId: shortText, answer: onlineAnswerSchema }), nothing),
  end_round: call(game, nothing),
  server_end_round: call(game, nothing),
};

export const calls = {
  createAccount: call(entrance, session),
  signIn: call(entrance, session),
  signOut: call(nothing, nothing),
  /** The account as it is now: its e-mail may have changed on another device. */
  currentUser: call(nothing, cloudUserSchema),
  reauthenticate: call(credentials, cloudUserSchema),
  updatePassword: call(v.object({ password }), nothing),
  deleteAccount: call(nothing, nothing),
  sendPasswordReset: call(v.object({ email, language: shortText }), nothing),

  onlineAPICallable: call(
    v.object({
      method: shortText,
      params: v.unknown(),
      language: shortText,
      appVersion: shortText,
    }),
    v.object({
      /** Whole seconds since 1970. */
      serverTimestamp: v.number(),
      data: v.unknown(),
    }),
  ),
  sendFeedback: call(
    v.object({
      message: v.pipe(v.string(), v.maxLength(5000)),
      locationId: v.optional(v.nullable(shortText)),
      language: shortText,
      appVersion: shortText,
      deviceType: shortText,
    }),
    nothing,
  ),
  ingestAnalytics: call(analyticsBatchSchema, nothing),
  /** By which a browser knows who may wake it. */
  pushKey: call(nothing, v.object({ publicKey: v.string() })),
  /** All that a device is to be reminded of from now on. */
  setReminders: call(
    v.object({
      subscription: subscriptionSchema,
      reminders: v.pipe(v.array(reminderSchema), v.maxLength(500)),
    }),
    /** Stands for the device, for whoever has other news for it. */
    v.object({ token: v.string() }),
  ),

  submitDaily: call(dailySubmissionSchema, dailySubmitResultSchema),
  setDailyDisplayName: call(v.object({ date: dateSchema }), nothing),

  readDocument: call(
    v.object({ path: v.string() }),
    v.object({ version: v.number(), data: v.nullable(v.record(v.string(), v.unknown())) }),
  ),
  documentExists: call(v.object({ path: v.string() }), v.object({ exists: v.boolean() })),
  queryDocuments: call(
    v.object({
      collection: v.string(),
      /** Fields and the values that they must have. */
      where: v.optional(v.record(v.string(), v.union([v.string(), v.number(), v.boolean()]))),
      /** Ids from here on, and up to there, both included. */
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

export type MethodName = keyof typeof methods;
export type MethodParams<N extends MethodName> = v.InferInput<(typeof methods)[N]['params']>;
export type MethodReply<N extends MethodName> = v.InferOutput<(typeof methods)[N]['reply']>;

/** How a call fails. Players read the message: plain words, or the key of a text of the app ("online_error_..."). */
export interface Failure {
  code: string;
  message: string;
  details?: unknown;
}

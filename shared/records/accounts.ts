import * as v from 'valibot';
import { type DocumentPath, mapOf, shortText, timestampSchema } from './common';

/** Where a device hears of news while the app is closed. */
export const pushTokenSchema = v.object({
  token: v.pipe(v.string(), v.maxLength(2000)),
  os: shortText,
  bundleId: shortText,
  /** A release build, not one for tests. */
  production: v.boolean(),
});
export type PushToken = v.InferOutput<typeof pushTokenSchema>;

/** What others and the player's own devices know of an account. The server creates it with "create_user". */
export const userDocumentSchema = v.object({
  /** Unique among all players; given and changed by the server alone. */
  username: shortText,
  displayName: shortText,
  email: v.optional(v.pipe(v.string(), v.maxLength(254))),
  created: v.optional(timestampSchema),
  updated: v.optional(timestampSchema),
  lastActive: v.optional(timestampSchema),
  pushTokens: v.optional(mapOf(pushTokenSchema, 50)),
  /** Wants notices about games online. */
  notificationsEnabled: v.optional(v.boolean()),
  /** Codes of the player's games online; only those that are true count. */
  games: v.optional(mapOf(v.boolean())),
});
export type UserDocument = v.InferOutput<typeof userDocumentSchema>;

export const userPath = (uid: string): DocumentPath<UserDocument> => `Users/${uid}`;

/** The signed-in account, as its own devices see it. */
export const cloudUserSchema = v.object({
  uid: v.string(),
  email: v.nullable(v.string()),
  isAnonymous: v.boolean(),
});
export type CloudUser = v.InferOutput<typeof cloudUserSchema>;

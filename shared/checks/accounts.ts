import * as v from 'valibot';
import type { CloudUser, UserDocument } from '../records/accounts';
import { tidyName } from '../rules/names';
import { mapOf, shortText, timestampSchema } from './common';

const pushTokenSchema = v.object({
  token: v.pipe(v.string(), v.maxLength(2000)),
  os: shortText,
  language: v.optional(shortText),
  bundleId: shortText,
  production: v.boolean(),
});

export const userDocumentSchema: v.GenericSchema<unknown, UserDocument> = v.object({
  username: shortText,
  displayName: v.pipe(shortText, v.transform(tidyName)),
  email: v.optional(v.pipe(v.string(), v.maxLength(254))),
  created: v.optional(timestampSchema),
  updated: v.optional(timestampSchema),
  lastActive: v.optional(timestampSchema),
  pushTokens: v.optional(mapOf(pushTokenSchema, 50)),
  notificationsEnabled: v.optional(v.boolean()),
  games: v.optional(mapOf(v.boolean())),
});

export const cloudUserSchema: v.GenericSchema<CloudUser> = v.object({
  uid: v.string(),
  email: v.nullable(v.string()),
  isAnonymous: v.boolean(),
});

import type { Timestamp } from '../rules/changes';
import type { DocumentPath } from './common';

/** The signed-in account, as its own devices see it. */
export interface CloudUser {
  uid: string;
  email: string | null;
  isAnonymous: boolean;
}

/** What an account's devices share. The server creates it with "create_user". */
export interface UserDocument {
  /** Unique among all players; given and changed by the server alone, like the e-mail. */
  username: string;
  displayName: string;
  email?: string;
  created?: Timestamp;
  updated?: Timestamp;
  lastActive?: Timestamp;
  /** By their tokens. */
  pushTokens?: Record<string, PushToken>;
  /** Wants notices about games online. */
  notificationsEnabled?: boolean;
  /** Codes of the player's games online; only those that are true count. */
  games?: Record<string, boolean>;
}

/** Where a device hears of news while the app is closed. */
export interface PushToken {
  token: string;
  os: string;
  /** In which the device speaks to its player. */
  language?: string;
  bundleId: string;
  /** A release build, not one for tests. */
  production: boolean;
}

export const userPath = (uid: string): DocumentPath<UserDocument> => `Users/${uid}`;

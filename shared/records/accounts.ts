import type { Timestamp } from '../rules/changes';
import type { CollectionPath, DocumentPath } from './common';

/** The signed-in account, as its own devices see it. */
export interface CloudUser {
  uid: string;
  email: string | null;
  isAnonymous: boolean;
}

/** What the devices of an account share. The server creates it with "create_user". */
export interface UserDocument {
  /**
   * Unique among all players, so it stands on the public leaderboard. Only the server changes it and the e-mail address.
   */
  username: string;
  /** The name for friends, see `nameOf`. Several players may have the same. */
  displayName: string;
  email?: string;
  created?: Timestamp;
  updated?: Timestamp;
  lastActive?: Timestamp;
  /** The devices that receive notices, by their tokens. */
  pushTokens?: Record<string, PushToken>;
  /** The player wants notices about games with friends. */
  notificationsEnabled?: boolean;
  /** The player's games with friends, by their codes. Entries that aren't true don't count. */
  games?: Record<string, boolean>;
}

/** A device that receives notices while the app is closed. */
export interface PushToken {
  token: string;
  os: string;
  /** The language of the app on this device. */
  language?: string;
  bundleId: string;
  /** Whether the device runs a release build. */
  production: boolean;
}

export const users: CollectionPath<UserDocument> = 'Users';
export const userPath = (uid: string): DocumentPath<UserDocument> => `Users/${uid}`;

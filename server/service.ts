import type { Hono } from 'hono';
import type * as v from 'valibot';
import type { CallName, calls } from '../shared/api';
import type { Limits } from './accounts/limits';
import type { Database } from './database/database';
import type { Documents, Transaction } from './documents/documents';
import type { Player } from './documents/rights';
import { CallError } from './errors';
import type { Presence } from './presence';
import type { Push } from './reminders/push';
import type { Settings } from './settings';

/** What all services can use. */
export interface Backend {
  settings: Settings;
  database: Database;
  documents: Documents;
  limits: Limits;
  push: Push;
  presence: Presence;
  /**
   * Functions that delete a player's data when the account is deleted. A service adds one if it stores any outside
   * "Users/uid".
   */
  erasers: ((uid: string, transaction: Transaction) => Promise<void>)[];
}

export interface Caller {
  /** Null when the caller isn't signed in. */
  player: Player | null;
  /** The id of the session that the call belongs to; null without one. */
  session: string | null;
  /** The IP address of the caller, which limits use. */
  address: string;
  /** The language of the app, when the call says it. */
  language?: string;
}

/** A function for each call in `shared/api.ts`. */
export type Handlers = {
  [N in CallName]: (
    params: v.InferOutput<(typeof calls)[N]['params']>,
    caller: Caller,
  ) => Promise<v.InferInput<(typeof calls)[N]['reply']>>;
};

/** Routes for requests that aren't calls. Handlers can read the caller's address and the request's body. */
export type Pages = Hono<{ Variables: { address: string; body: string } }>;

/** A service handles some of the calls. Each has a folder of its own. */
export interface Service {
  calls?: Partial<Handlers>;
  /** Further addresses under "/api", such as the page that a mail links to. */
  pages?: Pages;
  /** Runs every hour in one of the processes, to delete old data. */
  hourly?(): Promise<void>;
  /** Runs when the process stops. After that the service must do nothing more. */
  stop?(): void | Promise<void>;
}

/** The signed-in player. Throws when the caller isn't signed in. */
export function playerOf(caller: Caller): Player {
  if (caller.player) return caller.player;
  throw new CallError('unauthenticated', 'online_error_unauthorized');
}

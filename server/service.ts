import type { Hono } from 'hono';
import type * as v from 'valibot';
import type { CallName, calls, MethodName, methods } from '../shared/api';
import type { Limits } from './accounts/limits';
import type { Database } from './database/database';
import type { Documents, Transaction } from './documents/documents';
import type { Player } from './documents/rights';
import { CallError } from './errors';
import type { Presence } from './presence';
import type { Push } from './reminders/push';
import type { Settings } from './settings';

/** What every service works with. */
export interface Backend {
  settings: Settings;
  database: Database;
  documents: Documents;
  limits: Limits;
  push: Push;
  presence: Presence;
  /** A service adds one if it keeps anything of players outside "Users/uid": it goes with the account. */
  erasers: ((uid: string, transaction: Transaction) => Promise<void>)[];
}

export interface Caller {
  /** Null for whoever isn't signed in. */
  player: Player | null;
  /** The sign-in that this call shows; null without one. */
  session: string | null;
  /** Where the call comes from, for limits. */
  address: string;
  /** In which the app speaks to the player, where it says so. */
  language?: string;
}

type Handler<C extends { params: v.GenericSchema; reply: v.GenericSchema }> = (
  params: v.InferOutput<C['params']>,
  caller: Caller,
) => Promise<v.InferInput<C['reply']>>;

/** Addresses that answer more than one call. They know where a request comes from, as `Caller` does, and what it holds. */
export type Pages = Hono<{ Variables: { address: string; body: string } }>;

/** One folder a service. It answers some of the calls that `shared/api.ts` names. */
export interface Service {
  calls?: { [N in CallName]?: Handler<(typeof calls)[N]> };
  methods?: { [N in MethodName]?: Handler<(typeof methods)[N]> };
  /** Other addresses under "/api", like pages that a mail leads to. */
  pages?: Pages;
  /** Runs every hour, in one of the processes: clears away what is over. */
  hourly?(): Promise<void>;
  /** The process ends: nothing of the service may go on. */
  stop?(): void | Promise<void>;
}

/** The signed-in player; others are refused. */
export function playerOf(caller: Caller): Player {
  if (caller.player) return caller.player;
  throw new CallError('unauthenticated', 'online_error_unauthorized');
}

import type * as v from 'valibot';
import type { CallName, calls, MethodName, methods } from '../shared/api';
import type { Database } from './database/database';
import type { Documents } from './documents/documents';
import type { Player } from './documents/rights';
import { CallError } from './errors';
import type { Settings } from './settings';

/** What every service works with. */
export interface Backend {
  settings: Settings;
  database: Database;
  documents: Documents;
}

export interface Caller {
  /** Null for whoever isn't signed in. */
  player: Player | null;
  /** The sign-in that this call shows; null without one. */
  session: string | null;
  /** Where the call comes from, for limits. */
  address: string;
}

type Handler<C extends { params: v.GenericSchema; reply: v.GenericSchema }> = (
  params: v.InferOutput<C['params']>,
  caller: Caller,
) => Promise<v.InferInput<C['reply']>>;

/** One folder a service. It answers some of the calls that `shared/api.ts` names. */
export interface Service {
  calls?: { [N in CallName]?: Handler<(typeof calls)[N]> };
  methods?: { [N in MethodName]?: Handler<(typeof methods)[N]> };
  stop?(): void;
}

/** The signed-in player; others are refused. */
export function playerOf(caller: Caller): Player {
  if (caller.player) return caller.player;
  throw new CallError('unauthenticated', 'online_error_unauthorized');
}

import type { Failure } from './api';
import type { CloudUser } from './records/accounts';
import type { FieldChange, Fields, Write } from './rules/changes';

/** What goes over the socket as JSON: from a device one message at a time, to a device a list of them. */

/** The first message must be the first of these. */
export type ToServer =
  | { hello: { token: string | null } }
  /** Follow a document. With the version that the device still has, it isn't sent again. */
  | { listen: number; path: string; version?: number }
  | { unlisten: number }
  /** All or nothing. The id stays the same when a write is sent again, so it counts once. */
  | { write: string; changes: Write[] }
  /** `away`: the app isn't in front of its player. */
  | { ping: true; away?: boolean };

/**
 * A document knows so many of its last writes again. So a device has no more under way: after a lost connection it sends
 * anew what it has no answer to.
 */
export const MOST_WRITES_UNDER_WAY = 5;

export type ToClient =
  | { welcome: { now: number } }
  /** The signed-in account as it is now. */
  | { user: CloudUser }
  /** A followed document as it is now: whole, changed since the version sent before, or as the device has it. */
  | { listen: number; version: number; data: Fields | null }
  | { listen: number; version: number; from: number; changes: FieldChange[] }
  | { listen: number; error: Failure }
  /** A write has been stored; its documents have this version or a later one. */
  | { write: string; versions: Record<string, number> }
  | { write: string; error: Failure }
  /** The sign-in no longer counts. */
  | { signedOut: true }
  | { pong: true };

import type { Failure } from './api';
import type { CloudUser } from './records/accounts';
import type { FieldChange, Fields, Write } from './rules/changes';

/** The JSON messages of the socket. A device sends one at a time, the server a list of them. */

/** A device sends `hello` first. */
export type ToServer =
  | { hello: { token: string | null } }
  /** Follows a document. With `version` the server sends only what has changed since then. */
  | { listen: number; path: string; version?: number }
  | { unlisten: number }
  /** Stores all changes or none. The id stays the same when the device repeats a write, so it is stored once. */
  | { write: string; changes: Write[] }
  /** `away` means that the app is in the background. */
  | { ping: true; away?: boolean };

/**
 * A document remembers the ids of its last writes. A device has at most so many unconfirmed ones, so that it can repeat
 * them safely after a lost connection.
 */
export const MOST_WRITES_UNDER_WAY = 5;

export type ToClient =
  | { welcome: { now: number } }
  /** The signed-in account's present data. */
  | { user: CloudUser }
  /**
   * The present state of a followed document: either the whole document, or the changes since the version sent before.
   */
  | { listen: number; version: number; data: Fields | null }
  | { listen: number; version: number; from: number; changes: FieldChange[] }
  | { listen: number; error: Failure }
  /** A write has been stored. Each of its documents has this version or a later one. */
  | { write: string; versions: Record<string, number> }
  | { write: string; error: Failure }
  /** The session has ended. */
  | { signedOut: true }
  | { pong: true };

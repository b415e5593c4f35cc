import type { LoadableState } from './loadable';

/** How far the player's own answer has come, in a game that everybody plays in their own time. */
export const AnswerStates = {
  IDLE: 'idle',
  SET: 'set',
  CONFIRMED: 'confirmed',
  SENDING: 'sending',
  SENT: 'sent',
  ERROR: 'error',
} as const;
export type AnswerStates = (typeof AnswerStates)[keyof typeof AnswerStates];

/**
 * The next copy of a record with all parts of the former one that haven't changed. Each answer sends the whole round
 * again; so only what shows that answer is drawn anew.
 */
export function keepUnchanged<T>(former: unknown, next: T): T {
  if (Object.is(former, next) || !isRecord(former) || !isRecord(next)) return next;
  if (Array.isArray(former) !== Array.isArray(next)) return next;
  const entries = Object.entries(next).map(
    ([name, value]) => [name, keepUnchanged(former[name], value)] as const,
  );
  const isSame =
    entries.length === Object.keys(former).length &&
    entries.every(([name, value]) => name in former && Object.is(value, former[name]));
  if (isSame) return former as T;
  return (Array.isArray(next) ? entries.map(([, value]) => value) : Object.fromEntries(entries)) as T;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** A record that came from afar, with the unchanged parts of the one it replaces. */
export function replaceData<T>(former: LoadableState<T>, next: LoadableState<T>): LoadableState<T> {
  return { ...next, data: keepUnchanged(former.data, next.data) };
}

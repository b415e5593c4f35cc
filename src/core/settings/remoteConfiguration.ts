type PlainObject = Record<string, unknown>;

const isPlainObject = (value: unknown): value is PlainObject => kindOf(value) === 'object';

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'list' : typeof value;
}

/**
 * Merges what the server has sent into a known value: objects field by field at any depth, everything else as a whole.
 * A value of another kind than the known one is ignored.
 */
function merge(known: unknown, sent: unknown): unknown {
  if (known === undefined) return sent;
  if (kindOf(known) !== kindOf(sent)) return known;
  if (!isPlainObject(known) || !isPlainObject(sent)) return sent;
  const merged = Object.entries(sent).map(([key, value]) => [
    key,
    merge(Object.hasOwn(known, key) ? known[key] : undefined, value),
  ]);
  return { ...known, ...Object.fromEntries(merged) };
}

/** Merges the server's reply into the configuration. Gives null when the reply isn't an object. */
export const mergeReply = <T extends object>(configuration: T, reply: unknown): T | null =>
  isPlainObject(reply) ? (merge(configuration, reply) as T) : null;

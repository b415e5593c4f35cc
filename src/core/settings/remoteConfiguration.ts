type PlainObject = Record<string, unknown>;

function isPlainObject(value: unknown): value is PlainObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The source laid over the target: objects member by member at any depth, anything else whole. */
export function deepMerge(target: unknown, source: unknown): unknown {
  if (!isPlainObject(target) || !isPlainObject(source)) return source;
  const merged = Object.entries(source).map(([key, value]) => [
    key,
    Object.hasOwn(target, key) ? deepMerge(target[key], value) : value,
  ]);
  return { ...target, ...Object.fromEntries(merged) };
}

/**
 * The configuration with the back end's reply over it, or nothing if the reply is no object. A member that would
 * put something else where readers expect an object or a list is left out.
 */
export function mergeReply<T extends object>(configuration: T, reply: unknown): T | null {
  if (!isPlainObject(reply)) return null;
  // Members of the right shape lie over the configuration, so it keeps its type.
  return deepMerge(configuration, withoutMisfits(configuration, reply)) as T;
}

function withoutMisfits(configuration: object, reply: PlainObject): PlainObject {
  const expected: PlainObject = { ...configuration };
  const fitting = Object.entries(reply).flatMap(([key, value]) => {
    const wanted = Object.hasOwn(expected, key) ? expected[key] : undefined;
    if (isPlainObject(wanted)) return isPlainObject(value) ? [[key, withoutMisfits(wanted, value)]] : [];
    if (Array.isArray(wanted) && !Array.isArray(value)) return [];
    return [[key, value]];
  });
  return Object.fromEntries(fitting);
}

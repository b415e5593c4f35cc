type PlainObject = Record<string, unknown>;

function isPlainObject(value: unknown): value is PlainObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Merges `source` into `target`: objects field by field at any depth, everything else as a whole. */
export function deepMerge(target: unknown, source: unknown): unknown {
  if (!isPlainObject(target) || !isPlainObject(source)) return source;
  const merged = Object.entries(source).map(([key, value]) => [
    key,
    Object.hasOwn(target, key) ? deepMerge(target[key], value) : value,
  ]);
  return { ...target, ...Object.fromEntries(merged) };
}

/**
 * Merges the server's reply into the configuration. Gives null when the reply isn't an object. Fields that would
 * replace an object or a list by something else are ignored.
 */
export function mergeReply<T extends object>(configuration: T, reply: unknown): T | null {
  if (!isPlainObject(reply)) return null;
  // Only fields of the right type are left, so the result still has the type of the configuration.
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

/** Locks as browsers have them, for tests. Without them several windows could write the same data. */
export function makeLocks() {
  const held = new Set<string>();
  return {
    async request(name: string, _options: object, run: (lock: object | null) => unknown): Promise<unknown> {
      await null;
      if (held.has(name)) return run(null);
      held.add(name);
      try {
        return await run({ name });
      } finally {
        held.delete(name);
      }
    },
  };
}

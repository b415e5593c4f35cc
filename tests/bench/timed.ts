/** Runs a function and returns its result with the ms that it took. */
export async function timed<T>(work: () => T | Promise<T>): Promise<[result: T, ms: number]> {
  const start = performance.now();
  const result = await work();
  return [result, performance.now() - start];
}

export const time = async (work: () => unknown): Promise<number> => (await timed(work))[1];

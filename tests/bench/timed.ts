/** What some work gives, and how many ms it took. */
export async function timed<T>(work: () => T | Promise<T>): Promise<[result: T, ms: number]> {
  const start = performance.now();
  const result = await work();
  return [result, performance.now() - start];
}

export const time = async (work: () => unknown): Promise<number> => (await timed(work))[1];

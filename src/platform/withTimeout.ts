/** Resolves like the promise, or with `fallback` when the promise fails or takes longer than `ms` milliseconds. */
export function withTimeout<T>(promise: Promise<T>, ms: number, fallback: T): Promise<T> {
  const timeout = new Promise<T>((resolve) => setTimeout(resolve, ms, fallback));
  return Promise.race([promise.catch(() => fallback), timeout]);
}

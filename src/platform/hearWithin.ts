/** The answer, or what is known if none comes in time. */
export function hearWithin<T>(ms: number, answer: Promise<T>, known: T): Promise<T> {
  const patience = new Promise<T>((resolve) => setTimeout(resolve, ms, known));
  return Promise.race([answer.catch(() => known), patience]);
}

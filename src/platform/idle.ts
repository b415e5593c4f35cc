/** A page that is never idle does it all the same after this time, ms. */
const PATIENCE = 1000;

/** Runs the tasks one after the other, each in a moment when the page has nothing else to do. */
export async function runWhenIdle(tasks: readonly (() => void)[]): Promise<void> {
  for (const task of tasks) {
    await new Promise<unknown>((resolve) => {
      // Safari doesn't know it.
      if ('requestIdleCallback' in window) requestIdleCallback(resolve, { timeout: PATIENCE });
      else setTimeout(resolve, 100);
    });
    task();
  }
}

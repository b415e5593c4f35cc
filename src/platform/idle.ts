/** Tasks run after this time even when the page is never idle, ms. */
const PATIENCE = 1000;
/** How long the preparation of a map can delay other tasks, ms. */
const MAP_PATIENCE = 5000;

/** What the player is waiting for, such as a map. Other tasks wait for it. */
const urgent = new Set<object>();

/** Tells whether `owner` is preparing something that the player is waiting for. */
export function setUrgent(owner: object, isUrgent: boolean): void {
  if (isUrgent) urgent.add(owner);
  else urgent.delete(owner);
}

const nextIdleMoment = () =>
  new Promise<unknown>((resolve) => {
    // Safari doesn't have this function.
    if ('requestIdleCallback' in window) requestIdleCallback(resolve, { timeout: PATIENCE });
    else setTimeout(resolve, 100);
  });

/** Resolves when the page has nothing else to do. */
export async function whenIdle(): Promise<void> {
  const end = performance.now() + MAP_PATIENCE;
  do await nextIdleMoment();
  while (urgent.size > 0 && performance.now() < end);
}

/** Runs tasks one after the other, each when the page has nothing else to do. */
export async function runWhenIdle(tasks: readonly (() => unknown)[]): Promise<void> {
  for (const task of tasks) {
    await whenIdle();
    await task();
  }
}

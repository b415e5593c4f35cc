/** A page that is never idle does it all the same after this time, ms. */
const PATIENCE = 1000;
/** For how long a map that is being made may hold up everything that can wait, ms. */
const MAP_PATIENCE = 5000;

/** What nothing that can wait may slow down, such as a map in the making. */
const urgent = new Set<object>();

/** Says whether somebody works on what the player is waiting for. */
export function setUrgent(owner: object, isUrgent: boolean): void {
  if (isUrgent) urgent.add(owner);
  else urgent.delete(owner);
}

const nextIdleMoment = () =>
  new Promise<unknown>((resolve) => {
    // Safari doesn't know it.
    if ('requestIdleCallback' in window) requestIdleCallback(resolve, { timeout: PATIENCE });
    else setTimeout(resolve, 100);
  });

/** Resolves when the page has nothing else to do. */
export async function whenIdle(): Promise<void> {
  const end = performance.now() + MAP_PATIENCE;
  do await nextIdleMoment();
  while (urgent.size > 0 && performance.now() < end);
}

/** Runs the tasks one after the other, each in a moment when the page has nothing else to do. */
export async function runWhenIdle(tasks: readonly (() => void)[]): Promise<void> {
  for (const task of tasks) {
    await whenIdle();
    task();
  }
}

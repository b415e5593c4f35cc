/** Named timers of the whole app. Starting one replaces the running one of that name. */
const stops = new Map<string, () => void>();

/** Runs once after `ms` milliseconds. */
export function startTimer(name: string, ms: number, run: () => void): void {
  stopTimer(name);
  const id = setTimeout(() => {
    stops.delete(name);
    run();
  }, ms);
  stops.set(name, () => clearTimeout(id));
}

/** Runs every `ms` milliseconds, first after `ms`, until it is stopped. */
export function startInterval(name: string, ms: number, run: () => void): void {
  stopTimer(name);
  const id = setInterval(run, ms);
  stops.set(name, () => clearInterval(id));
}

/** Stops a timer or an interval; an unknown name does nothing. */
export function stopTimer(name: string): void {
  stops.get(name)?.();
  stops.delete(name);
}

export function isTimerRunning(name: string): boolean {
  return stops.has(name);
}

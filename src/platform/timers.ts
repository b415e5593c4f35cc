/** The running timers of the app by their names. A new timer replaces the one with the same name. */
const stops = new Map<string, () => void>();

/** Calls `run` once after `ms` milliseconds. */
export function startTimer(name: string, ms: number, run: () => void): void {
  stopTimer(name);
  const id = setTimeout(() => {
    stops.delete(name);
    run();
  }, ms);
  stops.set(name, () => clearTimeout(id));
}

/** Calls `run` every `ms` milliseconds until it is stopped. */
export function startInterval(name: string, ms: number, run: () => void): void {
  stopTimer(name);
  const id = setInterval(run, ms);
  stops.set(name, () => clearInterval(id));
}

/** Stops a timer or an interval. Does nothing when there is none with this name. */
export function stopTimer(name: string): void {
  stops.get(name)?.();
  stops.delete(name);
}

export function isTimerRunning(name: string): boolean {
  return stops.has(name);
}

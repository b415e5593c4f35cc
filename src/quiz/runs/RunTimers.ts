import { deviceTime } from '@/platform/clock';
import { isPaused, onPauseChange } from './pause';

interface Timer {
  run: () => void;
  /** Milliseconds that were left at the time `since`. */
  left: number;
  since: number;
  /** The interval of a repeating timer. */
  every?: number;
  id?: ReturnType<typeof setTimeout>;
}

/** The timers of one game. They are paused while nobody can play. */
export class RunTimers<Name extends string> {
  private readonly timers = new Map<Name, Timer>();
  private stopListening: (() => void) | null = null;

  /** Runs once after `ms` milliseconds of play; replaces the timer of that name. */
  start(name: Name, ms: number, run: () => void): void {
    this.add(name, { run, left: ms, since: deviceTime() });
  }

  /** Runs every `ms` milliseconds of play until it is stopped. */
  repeat(name: Name, ms: number, run: () => void): void {
    this.add(name, { run, left: ms, since: deviceTime(), every: ms });
  }

  stop(name: Name): void {
    clearTimeout(this.timers.get(name)?.id);
    this.timers.delete(name);
    if (this.timers.size > 0) return;
    this.stopListening?.();
    this.stopListening = null;
  }

  clear(): void {
    for (const name of [...this.timers.keys()]) this.stop(name);
  }

  isRunning(name: Name): boolean {
    return this.timers.has(name);
  }

  private add(name: Name, timer: Timer): void {
    this.stop(name);
    this.timers.set(name, timer);
    this.stopListening ??= onPauseChange(() => this.updatePause());
    if (!isPaused()) this.schedule(name, timer);
  }

  private schedule(name: Name, timer: Timer): void {
    timer.since = deviceTime();
    timer.id = setTimeout(() => this.expire(name, timer), timer.left);
  }

  private expire(name: Name, timer: Timer): void {
    if (timer.every === undefined) {
      this.stop(name);
    } else {
      // A late call shortens the next wait, so that the timer doesn't fall behind.
      const late = deviceTime() - timer.since - timer.left;
      timer.left = Math.max(0, timer.every - Math.max(0, late));
      this.schedule(name, timer);
    }
    timer.run();
  }

  private updatePause(): void {
    const paused = isPaused();
    for (const [name, timer] of this.timers) {
      if (paused === (timer.id === undefined)) continue;
      if (paused) {
        clearTimeout(timer.id);
        timer.id = undefined;
        timer.left = Math.max(0, timer.left - (deviceTime() - timer.since));
      } else {
        this.schedule(name, timer);
      }
    }
  }
}

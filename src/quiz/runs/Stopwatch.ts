import { deviceTime } from '@/platform/clock';
import { isPaused, onPauseChange } from './pause';

/** Measures how long the player has played. It is paused while nobody can play. */
export class Stopwatch {
  /** Milliseconds up to the last pause. */
  private played = 0;
  private since: number | null = null;
  private stopListening: (() => void) | null = null;

  restart(): void {
    this.played = 0;
    this.since = isPaused() ? null : deviceTime();
    this.stopListening ??= onPauseChange(() => this.updatePause());
  }

  /** Stops and keeps the measured time. */
  stop(): void {
    this.played = this.elapsed;
    this.since = null;
    this.stopListening?.();
    this.stopListening = null;
  }

  get elapsed(): number {
    return this.played + (this.since === null ? 0 : deviceTime() - this.since);
  }

  private updatePause(): void {
    this.played = this.elapsed;
    this.since = isPaused() ? null : deviceTime();
  }
}

import { now } from '@/platform/clock';
import { isPaused, onPauseChange } from './pause';

/** Measures how long somebody has played. Like all clocks of a run it stands still while nobody can. */
export class Stopwatch {
  /** Milliseconds up to the last pause. */
  private played = 0;
  private since: number | null = null;
  private stopFollowing: (() => void) | null = null;

  restart(): void {
    this.played = 0;
    this.since = isPaused() ? null : now();
    this.stopFollowing ??= onPauseChange(() => this.follow());
  }

  /** It keeps its time. */
  stop(): void {
    this.played = this.elapsed;
    this.since = null;
    this.stopFollowing?.();
    this.stopFollowing = null;
  }

  get elapsed(): number {
    return this.played + (this.since === null ? 0 : now() - this.since);
  }

  private follow(): void {
    this.played = this.elapsed;
    this.since = isPaused() ? null : now();
  }
}

import { celebrateSoon, countRound } from '@/data/recordRoundCompletion';
import type { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { now } from '@/platform/clock';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';

/** Ms, about two frames, so that the answer is drawn first. */
const DELAY = 32;

/** Records the runs of one game: each counts when it is decided, and what it has earned is celebrated later. */
export class RunRecorder {
  /** Null when no run is under way or the present one has been recorded. */
  private startedAt: number | null = null;
  private isCelebrationDue = false;

  constructor(private readonly mode: ENGAGEMENT_MODE) {}

  start(): void {
    this.startedAt = now();
  }

  /** Call it when nothing can change the result any more, which `store` stores. Only the first call counts. */
  record(store: () => void): void {
    if (this.startedAt === null) return;
    AppAnalyticsManager.trackGameRoundPlayed({
      // Variants are named like the modes.
      gameVariant: this.mode,
      gameMode: null,
      gameRoundType: null,
      durationSec: Math.round((now() - this.startedAt) / 1000),
    });
    this.startedAt = null;
    this.isCelebrationDue = true;
    store();
    setTimeout(() => countRound(this.mode), DELAY);
  }

  /** Call it when the result appears or the player leaves. A run that isn't decided yet is forgotten. */
  close(): void {
    this.startedAt = null;
    if (this.isCelebrationDue) celebrateSoon();
    this.isCelebrationDue = false;
  }
}

import { recordRoundCompletion } from '@/data/recordRoundCompletion';
import type { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { now } from '@/platform/clock';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';

/** Ms, about two frames, so that the end of the run is drawn first. */
const DELAY = 32;

/** Counts a finished run for statistics, streaks and milestones. Not for runs that the player left. */
export function reportRun(mode: ENGAGEMENT_MODE, startedAt: number | null): void {
  AppAnalyticsManager.trackGameRoundPlayed({
    // Variants are named like the modes.
    gameVariant: mode,
    gameMode: null,
    gameRoundType: null,
    durationSec: startedAt === null ? null : Math.round((now() - startedAt) / 1000),
  });
  setTimeout(() => recordRoundCompletion(mode), DELAY);
}

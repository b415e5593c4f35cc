import { recordRoundCompletion } from '@/data/recordRoundCompletion';
import type { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { now } from '@/platform/clock';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';

/** Ms, two frames: by then the end of the run is on the screen. */
const DELAY = 32;

/** A finished run counts for statistics, streaks and milestones. One that was left doesn't. */
export function reportRun(mode: ENGAGEMENT_MODE, startedAt: number | null): void {
  AppAnalyticsManager.trackGameRoundPlayed({
    // The variants have the names of the modes.
    gameVariant: mode,
    gameMode: null,
    gameRoundType: null,
    durationSec: startedAt === null ? null : Math.round((now() - startedAt) / 1000),
  });
  setTimeout(() => recordRoundCompletion(mode), DELAY);
}

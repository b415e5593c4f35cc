import { requestPersistentStorage } from '@/platform/persistentStorage';
import { dataHooks } from './hooks';
import type { ENGAGEMENT_MODE } from './rules/milestones';
import { notifyEngagement } from './ticks';
import { User } from './userdata/User';

/** Ms until the results screen has opened and a celebration can cover it. */
const CELEBRATION_DELAY = 800;

/**
 * The milestone of a profile's first round. From then on there is something to lose, so the browser is asked to keep
 * the data.
 */
const FIRST_ROUND = 'first_round';

/**
 * Every kind of game calls this with each answer. The first one of a day keeps the streak, so that nothing is lost when
 * the app is closed before the round ends.
 */
export function recordDay(): void {
  const kept = User.recordDay();
  if (!kept) return;
  notifyEngagement();
  if (kept.shieldConsumed) dataHooks.queueShieldSave(kept.streak);
}

/**
 * Every kind of game calls this when a round ends, so that it counts for the milestones. It keeps the streak, too: the
 * player may have let the time of all questions run out.
 */
export function recordRoundCompletion(mode: ENGAGEMENT_MODE): void {
  countRound(mode);
  celebrateSoon();
}

/** Counts a round whose last answer may still be visible, so it celebrates nothing yet. */
export function countRound(mode: ENGAGEMENT_MODE): void {
  recordDay();
  const result = User.recordRoundCompletion(mode);
  if (!result) return;
  notifyEngagement();
  if (result.newlyEarnedIds.includes(FIRST_ROUND)) void requestPersistentStorage();
}

/** Shows new milestones, and the streak that a shield may have saved during the round. */
export function celebrateSoon(): void {
  setTimeout(() => dataHooks.showPendingCelebrations(), CELEBRATION_DELAY);
}

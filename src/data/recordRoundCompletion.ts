import { requestPersistentStorage } from '@/platform/persistentStorage';
import { dataHooks } from './hooks';
import type { ENGAGEMENT_MODE } from './rules/milestones';
import { tellEngagement } from './ticks';
import { User } from './userdata/User';

/** Ms after which the results screen stands and can be celebrated on. */
const CELEBRATION_DELAY = 800;

/** The milestone of a profile's first round: from then on there is something to lose. */
const FIRST_ROUND = 'first_round';

/** Every kind of game calls this when a round ends: it counts for streaks and milestones. */
export function recordRoundCompletion(mode: ENGAGEMENT_MODE): void {
  const result = User.recordRoundCompletion(mode);
  if (!result) return;
  tellEngagement();
  if (result.newlyEarnedIds.includes(FIRST_ROUND)) void requestPersistentStorage();
  if (result.shieldConsumed) dataHooks.queueShieldSave(result.streak);
  if (result.shieldConsumed || result.newlyEarnedIds.length > 0) {
    setTimeout(() => dataHooks.showPendingCelebrations(), CELEBRATION_DELAY);
  }
}

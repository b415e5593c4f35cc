import { recordRoundCompletion } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { now } from '@/platform/clock';
import { AppAnalyticsManager, GAME_VARIANT } from '@/services/AppAnalyticsManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { select } from './session';

/** The key of the round that was counted last. */
let countedRound: string | null = null;

/** A text that no other round has, of this game or another one. */
export const getRoundKey = () =>
  `${select(active.getActiveGameId)} ${select(active.getActiveGame)?.numRounds}`;

/**
 * Counts a finished round. Its results are shown again if ending it has failed, but it counts once. `startedAt` is in
 * ms, or null when this device hasn't seen the start.
 */
export function countRound(startedAt: number | null): void {
  if (countedRound === getRoundKey()) return;
  countedRound = getRoundKey();
  AppAnalyticsManager.trackGameRoundPlayed({
    gameVariant: GAME_VARIANT.ONLINE,
    gameMode: null,
    gameRoundType: null,
    durationSec: startedAt && Math.round((now() - startedAt) / 1000),
  });
  recordRoundCompletion(ENGAGEMENT_MODE.ONLINE);
}

export function trackRoundClosed(): void {
  const title = select(active.getActiveRoundCategory)?.title_en;
  const round = select(active.getActiveRound);
  const type = select(active.getActiveGame)?.type;
  if (!title || !round?.mapSettings || !type) return;
  const numLocations = select(active.getActiveTotalLocations);
  AppAnalyticsManager.trackOnlineGameClosed(title, round.gameSettings, round.mapSettings, numLocations, type);
}

import { now } from '@/platform/clock';
import { AppAnalyticsManager, GAME_VARIANT } from '@/services/AppAnalyticsManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { select } from './session';

/** `startedAt` in ms, or null when this device hasn't seen the start. */
export const trackRoundPlayed = (startedAt: number | null) =>
  AppAnalyticsManager.trackGameRoundPlayed({
    gameVariant: GAME_VARIANT.ONLINE,
    gameMode: null,
    gameRoundType: null,
    durationSec: startedAt && Math.round((now() - startedAt) / 1000),
  });

export function trackRoundClosed(): void {
  const title = select(active.getActiveRoundCategory)?.title_en;
  const round = select(active.getActiveRound);
  const type = select(active.getActiveGame)?.type;
  if (!title || !round?.mapSettings || !type) return;
  const numLocations = select(active.getActiveTotalLocations);
  AppAnalyticsManager.trackOnlineGameClosed(title, round.gameSettings, round.mapSettings, numLocations, type);
}

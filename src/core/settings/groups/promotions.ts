import { list, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

/** A promotion that waits for the results screen. */
export interface PromoQueueEntry {
  type: string;
  /** The count of rounds that queued it. */
  round: number;
  payload: Record<string, unknown>;
}

export const { defaults } = SettingsManager.define('preference', {
  /** Oldest first. */
  PROMO_QUEUE: setting(list<PromoQueueEntry>, []),
  /** Type, colon and round of each promotion that was ever queued. */
  PROMO_SEEN_KEYS: setting(list<string>, []),
});

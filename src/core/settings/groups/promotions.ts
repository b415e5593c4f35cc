import { list, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

/** A promotion that will be shown with the results of a round. */
export interface PromoQueueEntry {
  type: string;
  /** The number of rounds when it was added. */
  round: number;
  payload: Record<string, unknown>;
}

export const { defaults } = SettingsManager.define('preference', {
  /** The oldest comes first. */
  PROMO_QUEUE: setting(list<PromoQueueEntry>, []),
  /** All promotions that were ever added, as type, colon and round. */
  PROMO_SEEN_KEYS: setting(list<string>, []),
});

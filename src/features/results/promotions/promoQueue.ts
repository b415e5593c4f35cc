import type { PromoQueueEntry } from '@/core/settings/groups/promotions';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { PromoPayload } from './PromoDefinition';

/** Gives an empty list when the stored value isn't a list. */
const asList = <Item>(stored: Item[]): Item[] => (Array.isArray(stored) ? stored : []);

const readQueue = () => asList(SettingsManager.getValue('PROMO_QUEUE')).filter((entry) => entry?.payload);

/** The promotions that are waiting to be shown. The queue is stored. */
export const promoQueue = {
  /** Adds a promotion only once for each number of rounds, even if it was never shown. */
  enqueueIfNew(type: string, round: number, payload: PromoPayload): void {
    const key = `${type}:${round}`;
    const seen = asList(SettingsManager.getValue('PROMO_SEEN_KEYS'));
    if (seen.includes(key)) return;
    SettingsManager.setValue('PROMO_SEEN_KEYS', [...seen, key]);
    SettingsManager.setValue('PROMO_QUEUE', [...readQueue(), { type, round, payload }]);
  },

  peek: (): PromoQueueEntry | null => readQueue()[0] ?? null,

  dequeue(): PromoQueueEntry | null {
    const [head, ...others] = readQueue();
    if (!head) return null;
    SettingsManager.setValue('PROMO_QUEUE', others);
    return head;
  },
};

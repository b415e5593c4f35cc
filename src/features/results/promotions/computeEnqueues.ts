import type { PromoQueueEntry } from '@/core/settings/groups/promotions';
import type { PromoDefinition, PromoPayload } from './PromoDefinition';

type Scheduled = Pick<PromoDefinition, 'type' | 'roundCounter' | 'roundSchedule'>;

/** Finds the promotions that have to be added to the queue now, in their order. */
export function computeEnqueues(
  definitions: readonly Scheduled[],
  counters: Readonly<Record<PromoDefinition['roundCounter'], number>>,
  payloads: Readonly<Record<string, PromoPayload | null | undefined>>,
): PromoQueueEntry[] {
  return definitions.flatMap(({ type, roundCounter, roundSchedule }) => {
    const round = counters[roundCounter];
    const payload = payloads[type];
    return payload && roundSchedule.includes(round) ? [{ type, round, payload }] : [];
  });
}

import { type Ref, useEffect, useEffectEvent, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import type { PromoQueueEntry } from '@/core/settings/groups/promotions';
import { computeEnqueues } from './computeEnqueues';
import classes from './PromoAdSlot.module.css';
import { PromoCard } from './PromoCard';
import { promoQueue } from './promoQueue';
import { promoRegistry } from './promoRegistry';

const { MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

const sizes = { '--gap': `${PADDING.MEDIUM}px`, '--width': `${MAIN_CONTENT_WIDTH}px` };

const findDefinition = (entry: PromoQueueEntry | null) =>
  promoRegistry.find(({ type }) => type === entry?.type);

/** Takes the first promotion of the queue that is still useful. Those before it are dropped. */
function takeEntry(): PromoQueueEntry | null {
  for (let entry = promoQueue.dequeue(); entry; entry = promoQueue.dequeue()) {
    const definition = findDefinition(entry);
    if (definition && definition.isStillEligible?.(entry.payload) !== false) return entry;
  }
  return null;
}

/** Shows at most one promotion each time the results open. */
export function PromoAdSlot({ ref }: { ref?: Ref<HTMLDivElement> }) {
  const [entry, setEntry] = useState<PromoQueueEntry | null>(null);
  const [isClosed, setIsClosed] = useState(false);
  // biome-ignore lint/correctness/useHookAtTopLevel: the registry never changes
  const evaluated = promoRegistry.map((definition) => [definition.type, definition.useEvaluate()] as const);
  const signature = evaluated.map(([, payload]) => (payload ? '1' : '0')).join('');

  const pick = useEffectEvent(() => {
    const counters = { total: AppSettings.getRoundsEnded(), learn: AppSettings.getLearnRoundsCompleted() };
    const due = computeEnqueues(promoRegistry, counters, Object.fromEntries(evaluated));
    for (const { type, round, payload } of due) promoQueue.enqueueIfNew(type, round, payload);
    if (!entry) setEntry(takeEntry());
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another promotion may suit while the screen is open
  useEffect(() => pick(), [signature]);
  useEffect(() => {
    if (entry) findDefinition(entry)?.present(entry.payload).onImpression?.();
  }, [entry]);

  const definition = findDefinition(entry);
  if (!entry || !definition || isClosed) return null;
  const { onDismiss, onImpression: _shown, ...card } = definition.present(entry.payload);
  const close = () => {
    onDismiss?.();
    setIsClosed(true);
  };
  return (
    <div ref={ref} className={`${classes.slot} ${classes.entering}`} style={sizes}>
      <PromoCard {...card} onClose={close} />
    </div>
  );
}

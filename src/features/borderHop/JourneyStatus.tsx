import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getWorldGraph, graphDistance } from '@/data/worldGraph';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import { useLaterSelector } from '@/store/hooks';

/** Tells screen readers after each hop where the player is and how far the destination. */
export function JourneyStatus() {
  const { status, claimedIds, destinationId } = useLaterSelector((state) => state.borderHop);
  const hereId = claimedIds.at(-1);
  const nameOf = (id?: string | null) => QVStaticLocation.getById(id)?.title ?? '';
  if (status === 'interstitial')
    return <Spoken text={localizedString('bh_reached', { name: nameOf(destinationId) })} />;
  if (status !== 'running' || !hereId || !destinationId) return <Spoken text={null} />;
  const count = graphDistance(getWorldGraph(), hereId, destinationId);
  const distance = count && localizedString('bh_distance_hint', { count });
  // At the start of a leg it also tells the destination.
  const aim = claimedIds.length === 1 && nameOf(destinationId);
  return <Spoken text={[nameOf(hereId), aim, distance].filter(Boolean).join(', ')} />;
}

import { faCircleCheck } from '@fortawesome/free-solid-svg-icons';
import { useMemo } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getWorldGraph, graphDistance } from '@/data/worldGraph';
import { localizedString } from '@/localisation/localizedString';
import { LocationView } from '@/map/LocationView';
import { useLaterSelector } from '@/store/hooks';
import { selectBhClaimedIds, selectBhDestinationId, selectBhStatus } from './borderHopReducer';

/** Shows the destination and its distance, or that the player has reached it. */
export function DestinationView() {
  const destinationId = useLaterSelector(selectBhDestinationId);
  const hereId = useLaterSelector((state) => selectBhClaimedIds(state).at(-1));
  const isReached = useLaterSelector((state) => selectBhStatus(state) === 'interstitial');
  const distance = useMemo(
    () =>
      hereId && destinationId && !isReached ? graphDistance(getWorldGraph(), hereId, destinationId) : null,
    [hereId, destinationId, isReached],
  );
  const destination = QVStaticLocation.getById(destinationId);
  if (!destination) return null;
  const { title } = destination;
  const flag = isReached ? null : destination.getCountryFlagView(StyleConstants.HEIGHT.SMALL_BUTTON);
  return (
    <LocationView
      showTitle
      locationId={destination.uuid}
      title={isReached ? localizedString('bh_reached', { name: title }) : title}
      titleIcon={isReached ? faCircleCheck : null}
      flag={flag}
      showFlag={flag !== null}
      subtitle={distance ? localizedString('bh_distance_hint', { count: distance }) : null}
      correct={isReached}
      disputed={destination.disputed}
    />
  );
}

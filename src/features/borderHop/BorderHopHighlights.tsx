import { useMemo } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getWorldGraph, isSeaLink } from '@/data/worldGraph';
import { unwrapLongitude } from '@/map/mapBox';
import { Layer, type Position, Source } from '@/platform/map-view';
import { CountryColors, colorCountries } from '@/quiz/map/CountryColors';
import { areasOf } from '@/quiz/map/countryAreas';
import { useAppSelector, useLaterSelector } from '@/store/hooks';
import { getBoard } from './boardColors';
import { selectBhClaimedIds } from './borderHopReducer';
import { FOG_DARK } from './mapStyleBorderHop';

/** Darkens the world except the countries of the journey, which have their colours. */
export function BorderHopHighlights() {
  const journey = useAppSelector((state) => state.borderHop);
  const { status, claimedIds, trailIds, startId, destinationId } = journey;
  const colors = useMemo(() => {
    const board = getBoard(getWorldGraph(), { status, claimedIds, trailIds, startId, destinationId });
    return colorCountries([...board].map(([id, color]) => [areasOf(QVStaticLocation.getById(id)), color]));
  }, [status, claimedIds, trailIds, startId, destinationId]);
  return <CountryColors name="border_hop" colors={colors} others={FOG_DARK} />;
}

const ARC = {
  paint: {
    'line-color': StyleConstants.COLORS.WHITE,
    'line-opacity': 0.9,
    'line-width': 2,
    'line-dasharray': [3, 3],
  },
  layout: { 'line-cap': 'round' },
};

/** Draws a dashed line across each sea between countries of the leg. */
export function SeaLinkArcs() {
  const claimedIds = useLaterSelector(selectBhClaimedIds);
  const data = useMemo(() => getSeaCrossings(claimedIds), [claimedIds]);
  return (
    <Source id="borderHopSeaLinkSource" data={data}>
      <Layer id="borderHopSeaLinkLayer" type="line" {...ARC} />
    </Source>
  );
}

function getSeaCrossings(claimedIds: readonly string[]) {
  const graph = getWorldGraph();
  const crossings = claimedIds.flatMap((id, i) =>
    claimedIds
      .slice(i + 1)
      .filter((other) => isSeaLink(graph, id, other))
      .map((other) => [id, other] as const),
  );
  const features = crossings.flatMap(([a, b]) => {
    const [from, to] = [QVStaticLocation.getById(a), QVStaticLocation.getById(b)];
    return from && to ? [toLine(from, to)] : [];
  });
  return { type: 'FeatureCollection' as const, features };
}

/** Takes the shorter way, if necessary across the 180th meridian. */
function toLine(from: QVStaticLocation, to: QVStaticLocation) {
  const [start, end] = [from.getCoordinates(), to.getCoordinates()];
  const coordinates: Position[] = [
    [start.longitude, start.latitude],
    [unwrapLongitude(end.longitude, start.longitude), end.latitude],
  ];
  return {
    type: 'Feature' as const,
    properties: {},
    geometry: { type: 'LineString' as const, coordinates },
  };
}

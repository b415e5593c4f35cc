import { useMemo } from 'react';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getWorldGraph, isSeaLink } from '@/data/worldGraph';
import { besideLongitude } from '@/map/mapBox';
import { Layer, type Position, Source } from '@/platform/map-view';
import { getFilterForLocations, type MapFilter } from '@/quiz/map/getFilterForLocations';
import { selectBhClaimedIds } from '@/store/borderHopReducer';
import { useAppSelector } from '@/store/hooks';
import { BorderHopManager } from './BorderHopManager';
import { getBoard } from './boardLayers';
import { FOG_DARK } from './mapStyleBorderHop';

const COUNTRIES = MapConstants.LAYER_NAMES.COUNTRIES;
const NOTHING: MapFilter = ['==', 'ADM0_A3', 'impossiblevalue'];
const EVERYTHING: MapFilter = ['has', 'ADM0_A3'];
const OPACITY = 0.99;

function filterFor(ids: readonly string[]): MapFilter {
  const category = BorderHopManager.getCountriesCategory();
  const countries = ids.flatMap((id) => QVStaticLocation.getById(id) ?? []);
  return (category && getFilterForLocations(category, countries)) ?? NOTHING;
}

/** Fog over the world, and in it the journey in its colours. */
export function BorderHopHighlights() {
  const journey = useAppSelector((state) => state.borderHop);
  const { status, claimedIds, trailIds, startId, destinationId } = journey;
  const board = useMemo(
    () => getBoard(getWorldGraph(), { status, claimedIds, trailIds, startId, destinationId }),
    [status, claimedIds, trailIds, startId, destinationId],
  );
  const fog = useMemo(() => {
    const [, ...clear] = filterFor(board.clear);
    return board.clear.length > 0 ? (['none', ...clear] as const) : EVERYTHING;
  }, [board]);
  const filters = useMemo(() => board.layers.map(({ ids }) => filterFor(ids)), [board]);

  return (
    <Source id={COUNTRIES}>
      <Layer
        id="border_hop_fog_fill"
        type="fill"
        sourceLayer={COUNTRIES}
        filter={fog}
        paint={{ 'fill-color': FOG_DARK, 'fill-opacity': OPACITY }}
      />
      {board.layers.flatMap(({ name, fill, line, lineWidth }, i) => [
        <Layer
          key={`${name}_fill`}
          id={`border_hop_${name}_fill`}
          type="fill"
          sourceLayer={COUNTRIES}
          filter={filters[i]}
          paint={{ 'fill-color': fill, 'fill-opacity': OPACITY }}
        />,
        <Layer
          key={`${name}_line`}
          id={`border_hop_${name}_line`}
          type="line"
          sourceLayer={COUNTRIES}
          filter={filters[i]}
          paint={{ 'line-color': line, 'line-width': lineWidth }}
        />,
      ])}
    </Source>
  );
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

/** A dashed line over each sea between countries of the leg. */
export function SeaLinkArcs() {
  const claimedIds = useAppSelector(selectBhClaimedIds);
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

/** The short way, across the 180th meridian if need be. */
function toLine(from: QVStaticLocation, to: QVStaticLocation) {
  const [start, end] = [from.getCoordinates(), to.getCoordinates()];
  const coordinates: Position[] = [
    [start.longitude, start.latitude],
    [besideLongitude(end.longitude, start.longitude), end.latitude],
  ];
  return {
    type: 'Feature' as const,
    properties: {},
    geometry: { type: 'LineString' as const, coordinates },
  };
}

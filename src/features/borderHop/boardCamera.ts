import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getNeighbors, getWorldGraph, isSeaLink } from '@/data/worldGraph';
import { toBox } from '@/map/mapBox';
import type { Camera } from '@/platform/map-view';

/** Around the start of a leg, so that its neighbours show. */
const SURROUNDINGS = 5 * StyleConstants.PADDING.LARGE;
/** Share of a small window's shorter side that they may take instead. */
const MOST_SURROUNDINGS = 0.18;

type Place = Coordinate | CoordinateBounds;

function lookAt(places: readonly Place[], padding: ZoomPadding, room = 0): Camera | null {
  const bounds = MapUtils.generateVisibleBounds(places);
  if (!bounds) return null;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = padding;
  return {
    bounds: toBox(bounds),
    padding: {
      top: paddingTop + room,
      right: paddingRight + room,
      bottom: paddingBottom + room,
      left: paddingLeft + room,
    },
  };
}

/** Where a leg begins, with the nearest shore of each country that can be reached over the sea. */
export function lookAtStart(start: QVStaticLocation, padding: ZoomPadding): Camera | null {
  const graph = getWorldGraph();
  const shores = [...getNeighbors(graph, start.uuid)]
    .filter((id) => isSeaLink(graph, start.uuid, id))
    .flatMap((id) => QVStaticLocation.getById(id)?.getClosestCoordinate(start.getCoordinates()) ?? []);
  const shorterSide = Math.min(DeviceUtils.getWidth(), DeviceUtils.getHeight());
  const room = Math.min(SURROUNDINGS, MOST_SURROUNDINGS * shorterSide);
  return lookAt([start.getMixedBounds(), ...shores], padding, room);
}

/** All countries of a journey. */
export function lookAtJourney(ids: readonly string[], padding: ZoomPadding): Camera | null {
  const places = ids.flatMap((id) => QVStaticLocation.getById(id)?.getMixedBounds() ?? []);
  return lookAt(places, padding);
}

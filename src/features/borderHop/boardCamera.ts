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
/** Degrees. The larger a country, the less has to show around it: Russia needs the whole width for itself. */
const HUGE = 90;
/**
 * Nearer than this nobody recognises the neighbours of a small country: a phone shows as much as from Brittany to Prague.
 * Larger windows show no more of the world, but show it larger.
 */
const NEAREST = { zoom: 4, shorterSide: 390 };
/** The names of a journey's ends may be wider than their countries. */
const HALF_A_NAME = 40;

type Place = Coordinate | CoordinateBounds;

/** `room` beyond the padding, beside the places and above and below them. */
function lookAt(places: readonly Place[], padding: ZoomPadding, room: { beside: number; around: number }) {
  const bounds = MapUtils.generateVisibleBounds(places);
  if (!bounds) return null;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = padding;
  return {
    bounds: toBox(bounds),
    padding: {
      top: paddingTop + room.around,
      right: paddingRight + room.beside,
      bottom: paddingBottom + room.around,
      left: paddingLeft + room.beside,
    },
  };
}

/** Where the player is, with the nearest shore of each country that can be reached over the sea. */
export function lookAround(here: QVStaticLocation, padding: ZoomPadding): Camera | null {
  const graph = getWorldGraph();
  const shores = [...getNeighbors(graph, here.uuid)]
    .filter((id) => isSeaLink(graph, here.uuid, id))
    .flatMap((id) => QVStaticLocation.getById(id)?.getClosestCoordinate(here.getCoordinates()) ?? []);
  const shorterSide = Math.min(DeviceUtils.getWidth(), DeviceUtils.getHeight());
  const room = Math.min(SURROUNDINGS, MOST_SURROUNDINGS * shorterSide);
  const bounds = here.getBounds();
  const [west, south, east, north] = bounds ? toBox(bounds) : [0, 0, 0, 0];
  const roomFor = (degrees: number) => room * Math.max(0, 1 - degrees / HUGE);
  const camera = lookAt([here.getMixedBounds(), ...shores], padding, {
    beside: roomFor(east - west),
    around: roomFor(north - south),
  });
  const maxZoom = NEAREST.zoom + Math.max(0, Math.log2(shorterSide / NEAREST.shorterSide));
  return camera && { ...camera, maxZoom };
}

/** All countries of a journey. */
export function lookAtJourney(ids: readonly string[], padding: ZoomPadding): Camera | null {
  const places = ids.flatMap((id) => QVStaticLocation.getById(id)?.getMixedBounds() ?? []);
  return lookAt(places, padding, { beside: HALF_A_NAME, around: 0 });
}

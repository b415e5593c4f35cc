import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getNeighbors, getWorldGraph, isSeaLink } from '@/data/worldGraph';
import { toBox } from '@/map/mapBox';
import type { Camera } from '@/platform/map-view';
import type { BorderHopState } from './borderHopReducer';

/** The space around the start of a leg, in which its neighbours are visible. */
const SURROUNDINGS = 5 * StyleConstants.PADDING.LARGE;
/** In a small window this space takes at most so much of the shorter side. */
const MOST_SURROUNDINGS = 0.18;
/**
 * The extent of a huge country in degrees. The larger a country, the less space is shown around it: Russia needs the
 * whole width.
 */
const HUGE = 90;
/**
 * The view isn't closer than this. Otherwise the neighbours of small countries couldn't be recognised. Larger windows
 * show the same part of the world in a larger size.
 */
const NEAREST = { zoom: 4, shorterSide: 390 };
/** The names at the ends of a journey may be wider than the countries. */
const HALF_A_NAME = 40;

type Place = Coordinate | CoordinateBounds;

/**
 * The camera that shows these places. `room` is the free space beyond the padding, to the sides and above and below.
 */
function getCamera(places: readonly Place[], padding: ZoomPadding, room: { beside: number; around: number }) {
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

/** Shows the player's country, and the nearest coast of each country that can be reached across a sea. */
export function getCountryCamera(here: QVStaticLocation, padding: ZoomPadding): Camera | null {
  const graph = getWorldGraph();
  const shores = [...getNeighbors(graph, here.uuid)]
    .filter((id) => isSeaLink(graph, here.uuid, id))
    .flatMap((id) => QVStaticLocation.getById(id)?.getClosestCoordinate(here.getCoordinates()) ?? []);
  const shorterSide = Math.min(DeviceUtils.getWidth(), DeviceUtils.getHeight());
  const room = Math.min(SURROUNDINGS, MOST_SURROUNDINGS * shorterSide);
  const bounds = here.getBounds();
  const [west, south, east, north] = bounds ? toBox(bounds) : [0, 0, 0, 0];
  const roomFor = (degrees: number) => room * Math.max(0, 1 - degrees / HUGE);
  const camera = getCamera([here.getMixedBounds(), ...shores], padding, {
    beside: roomFor(east - west),
    around: roomFor(north - south),
  });
  const maxZoom = NEAREST.zoom + Math.max(0, Math.log2(shorterSide / NEAREST.shorterSide));
  return camera && { ...camera, maxZoom };
}

/** Shows all countries of the journey, and the destination that the player hasn't reached. */
export function getJourneyCamera(
  { trailIds, claimedIds, destinationId }: Pick<BorderHopState, 'trailIds' | 'claimedIds' | 'destinationId'>,
  padding: ZoomPadding,
): Camera | null {
  const places = [...trailIds, ...claimedIds, destinationId].flatMap(
    (id) => QVStaticLocation.getById(id)?.getMixedBounds() ?? [],
  );
  return getCamera(places, padding, { beside: HALF_A_NAME, around: 0 });
}

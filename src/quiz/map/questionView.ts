import { MapType } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { toY } from '@/core/geo/mercator';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { cropBox, joinBoxes, toBox, touchesBox, unwrapLongitude } from '@/map/mapBox';
import { PIN_SIZE } from '@/map/markers/PinAnnotation';
import { fillFreePart } from '@/map/worldView';
import {
  getDegreesPerPoint,
  getPoints,
  getSpreads,
  needsWorld,
  surroundPlace,
  type Window,
  widenBox,
} from '@/map/zoomRules';
import type { Box } from '@/platform/map-view';
import { getAskedCapital } from '../rounds/getAskedCapital';
import type { Round } from '../rounds/Round';
import { getShownPlace } from './shownPlace';

/** The smallest part of its region that a map shows around pins. */
const CLOSEST = 0.3;
/** Areas smaller than this, in points, are hard to hit, and their colour is hidden by a pin. */
const FINGER = 32;
/**
 * A nearer view must enlarge areas at least this many times, or the map stays with that of the region, which the dashboard
 * has already drawn.
 */
const WORTHWHILE = 1.25;
/** The same where nothing has to be hit: a part of the region that is nearly all of it would only cut off its ends. */
const MUCH_NEARER = 2;
/**
 * The northern limit of the view, in degrees. Hardly anybody lives beyond it, and the islands there would make
 * everything else small.
 */
const INHABITED = 72;

type Asked = Pick<Round, 'category' | 'target' | 'isChoice' | 'options' | 'places'>;

/** The places that are shown as pins to choose from; null if there are none. */
export const getOptionPins = ({ isChoice, options }: Pick<Round, 'isChoice' | 'options'>) =>
  isChoice ? null : options;

/** The box of an area, or the point of any other place. */
function boxOf(place: QVStaticLocation): Box {
  const { latitude, longitude } = place.getCoordinates();
  const bounds = place.getBounds();
  return bounds ? toBox(bounds) : [longitude, latitude, longitude, latitude];
}

function getRegion(category: QVStaticCategory | null): Box {
  const mapType = category?.mapType ?? MapType.WORLD;
  return toBox(category?.getBounds() ?? MapConstants.getZoomBoundsForMapType(mapType));
}

const isTiny = (place: Readonly<Box>, view: Readonly<Box>, window: Window): boolean =>
  getPoints(place, getDegreesPerPoint(view, window)) < FINGER;

/** How many times larger the second view shows everything. */
const getGain = (from: Readonly<Box>, to: Readonly<Box>, window: Window): number =>
  getDegreesPerPoint(from, window) / getDegreesPerPoint(to, window);

/**
 * What the map shows between the cards when a question begins. If the place has to be found, the view is the same for
 * every place that could be asked, so that it doesn't give the answer away.
 */
export function getQuestionView(question: Asked, window: Window): { box: Box; padding: ZoomPadding } {
  const { padding } = window;
  const whole = getRegion(question.category);
  const pins = getOptionPins(question);
  if (pins?.length) return { box: getPinsBox(pins, whole, window), padding: withPins(padding) };
  const places = question.target ? [question.target.getCoordinates()] : [];
  return { box: fillFreePart(getPlainBox(question, whole, window), window, places), padding };
}

/** The view of a question without pins. */
function getPlainBox({ target, places, isChoice }: Asked, whole: Box, window: Window): Box {
  const region: Box = [whole[0], whole[1], whole[2], Math.min(whole[3], INHABITED)];
  if (!target) return region;
  const place = boxOf(target);
  const isWorld = needsWorld(whole, window);
  if (isChoice && (isWorld || isTiny(place, region, window))) {
    const near = surroundPlace(place, whole);
    if (isWorld || getGain(region, near, window) > MUCH_NEARER) return near;
  }
  if (isWorld) return whole;
  const box = places && !isChoice ? getLevelBox([...places, target].map(boxOf), region, window) : region;
  // Some places, such as Hawaii, lie far outside the region of their map.
  return touchesBox(box, place) ? box : joinBoxes(box, place);
}

/**
 * Where to put the pin for a place that has to be named. A small area gets it at its upper edge, and a larger one gets
 * none, as its colour is enough.
 */
export function getTargetPin(
  question: Asked & Pick<Round, 'countryMode'>,
  window: Window,
): Coordinate | null {
  const { category, target, countryMode } = question;
  if (!target) return null;
  if (getAskedCapital(target, countryMode) || !target.getBounds() || !category?.isBoundaryCategory)
    return getShownPlace(target, countryMode).coordinate;
  const [west, , east, north] = boxOf(target);
  return isTiny(boxOf(target), getQuestionView(question, window).box, window)
    ? { latitude: north, longitude: unwrapLongitude((west + east) / 2, 0) }
    : null;
}

/** The whole region, or a nearer view of all places if some would be too small to hit. */
function getLevelBox(places: readonly Box[], region: Box, window: Window): Box {
  if (!places.some((place) => place[3] > place[1] && isTiny(place, region, window))) return region;
  const level = places
    .map((place) => (touchesBox(region, place) ? cropBox(place, region) : place))
    .reduce((all, place) => joinBoxes(all, place));
  return getGain(region, level, window) > WORTHWHILE ? level : region;
}

/**
 * The whole region, so that none of its ends is cut off. Where pins would cover each other it is a nearer view, but always
 * with enough surroundings to recognise the region. On a map of the world it is always the nearer one.
 */
function getPinsBox(pins: readonly QVStaticLocation[], region: Readonly<Box>, window: Window): Box {
  const around = MapUtils.generateVisibleBounds(pins.map((pin) => pin.getCoordinates()));
  if (!around) return [...region];
  const { latitude, longitude } = getSpreads(region);
  const near = widenBox(toBox(around), { latitude: latitude * CLOSEST, longitude: longitude * CLOSEST });
  const whole = joinBoxes(region, near);
  return needsWorld(region, window) || isCrowded(pins, getDegreesPerPoint(whole, window)) ? near : whole;
}

/** Whether some pins would cover each other. */
function isCrowded(pins: readonly QVStaticLocation[], degreesPerPoint: number): boolean {
  const places = pins.map((pin) => pin.getCoordinates());
  const isNear = (a: Coordinate, b: Coordinate) =>
    Math.hypot(a.longitude - b.longitude, toY(a.latitude) - toY(b.latitude)) <
    PIN_SIZE.width * degreesPerPoint;
  return places.some((place, i) => places.slice(i + 1).some((other) => isNear(place, other)));
}

const withPins = ({ paddingTop, paddingRight, paddingBottom, paddingLeft }: ZoomPadding): ZoomPadding => ({
  paddingTop: paddingTop + PIN_SIZE.height,
  paddingRight: paddingRight + PIN_SIZE.width / 2,
  paddingBottom,
  paddingLeft: paddingLeft + PIN_SIZE.width / 2,
});

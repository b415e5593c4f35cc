import { distanceBetweenCoordinates } from '@shared/rules/distance';
import type { Polygon, Position } from 'geojson';
import type { ReactNode } from 'react';
import type { Box, MapFeature } from '@/platform/map-view';
import { AnnotationTypes, type ResultStatus } from '../enumerations';
import { styleUtils } from '../look/styleUtils';
import { stringUtils } from '../utils/stringUtils';
import type { Coordinate, CoordinateBounds } from './CoordinateBounds';
import type { AnnotationPlayer, MapAnnotation } from './MapAnnotation';
import type { MapCamera, ZoomPadding } from './MapCamera';
import { toLatitude, toY } from './mercator';

const EARTH_RADIUS_KM = 6371;
const RADIANS = 0.017453292519943295;
/** The northern and southern edge of the Mercator map, in degrees. */
const MAX_MERCATOR_LATITUDE = 85;
/** A country whose outline has fewer points is too small to tap exactly. */
const TINY_COUNTRY_POINTS = 30;

/** A coordinate whose numbers may be texts. */
interface LooseCoordinate {
  latitude: number | string;
  longitude: number | string;
}

// Distances and shapes

/** A circle on the globe. Near the antimeridian its longitudes go beyond 180 degrees. */
function generateCirclePolygon(center: Coordinate, radiusKm: number, steps = 64): Polygon {
  const radius = radiusKm / EARTH_RADIUS_KM;
  const latitude = center.latitude * RADIANS;
  const longitude = center.longitude * RADIANS;
  const ring: Position[] = [];
  for (let i = 0; i <= steps; i++) {
    const bearing = (2 * Math.PI * i) / steps;
    const pointLatitude = Math.asin(
      Math.sin(latitude) * Math.cos(radius) + Math.cos(latitude) * Math.sin(radius) * Math.cos(bearing),
    );
    const pointLongitude =
      longitude +
      Math.atan2(
        Math.sin(bearing) * Math.sin(radius) * Math.cos(latitude),
        Math.cos(radius) - Math.sin(latitude) * Math.sin(pointLatitude),
      );
    ring.push([pointLongitude / RADIANS, pointLatitude / RADIANS]);
  }
  return { type: 'Polygon', coordinates: [ring] };
}

// Boxes

const isCoordinate = (item: Coordinate | CoordinateBounds): item is Coordinate =>
  'latitude' in item && typeof item.latitude === 'number' && typeof item.longitude === 'number';

/** The smallest box around points and boxes. It has the crossing form when it is smaller across the antimeridian. */
function generateVisibleBounds(items: readonly (Coordinate | CoordinateBounds)[]): CoordinateBounds | null {
  let north = -Infinity;
  let south = Infinity;
  let east = -Infinity;
  let west = Infinity;
  // The longitudes next to Greenwich on either side.
  let smallestPositive = Infinity;
  let largestNegative = -Infinity;

  const include = ({ latitude, longitude }: Coordinate) => {
    north = Math.max(north, latitude);
    south = Math.min(south, latitude);
    east = Math.max(east, longitude);
    west = Math.min(west, longitude);
    if (longitude >= 0) smallestPositive = Math.min(smallestPositive, longitude);
    else if (longitude < 0) largestNegative = Math.max(largestNegative, longitude);
  };
  for (const item of items) {
    if (isCoordinate(item)) {
      include(item);
    } else {
      include(item.sw);
      include(item.ne);
    }
  }

  if (![north, south, east, west].every(Number.isFinite)) return null;
  // Russia and others reach beyond 180 degrees themselves.
  const acrossWest = west < -180 ? Math.min(smallestPositive, 360 + west) : smallestPositive;
  const acrossEast = east > 180 ? Math.max(360 + largestNegative, east) : 360 + largestNegative;
  const acrossAntimeridian = acrossEast - acrossWest;
  if (Number.isFinite(acrossAntimeridian) && acrossAntimeridian < east - west) {
    return {
      sw: { latitude: south, longitude: acrossEast },
      ne: { latitude: north, longitude: acrossWest },
      crossDateline: true,
    };
  }
  return {
    sw: { latitude: south, longitude: west },
    ne: { latitude: north, longitude: east },
    crossDateline: false,
  };
}

/** Accepts plain boxes and those in the crossing form. If one of them crosses, both are read that way. */
function checkBoundsContainsBounds(outer: CoordinateBounds, inner: CoordinateBounds): boolean {
  if (outer.ne.latitude < inner.ne.latitude || outer.sw.latitude > inner.sw.latitude) return false;
  if (outer.crossDateline || inner.crossDateline) {
    return outer.sw.longitude >= inner.sw.longitude && outer.ne.longitude <= inner.ne.longitude;
  }
  return outer.ne.longitude >= inner.ne.longitude && outer.sw.longitude <= inner.sw.longitude;
}

/** Accepts plain and wrapped boxes. Boxes that touch do intersect. */
function checkBoundsIntersect(a: CoordinateBounds, b: CoordinateBounds): boolean {
  if (a.ne.latitude < b.sw.latitude || a.sw.latitude > b.ne.latitude) return false;
  const [westA, eastA, westB, eastB] = [a.sw.longitude, a.ne.longitude, b.sw.longitude, b.ne.longitude];
  const aWraps = westA > eastA;
  const bWraps = westB > eastB;
  if (aWraps && bWraps) return true;
  if (aWraps) return eastB >= westA || westB <= eastA;
  if (bWraps) return eastA >= westB || westA <= eastB;
  return westA <= eastB && westB <= eastA;
}

/** Accepts plain, wrapped and unwrapped boxes. */
function checkCoordinateInBounds({ ne, sw }: CoordinateBounds, { latitude, longitude }: Coordinate): boolean {
  if (latitude < sw.latitude || latitude > ne.latitude) return false;
  if (ne.longitude - sw.longitude >= 360) return true;
  return eastwardDegrees(sw.longitude, longitude) <= eastwardDegrees(sw.longitude, ne.longitude);
}

/** The way eastwards from one longitude to another, from 0 up to 360 degrees. */
function eastwardDegrees(from: number, to: number): number {
  const difference = (to - from) % 360;
  return difference < 0 ? difference + 360 : difference;
}

function mapBoundsToCoordinateBounds([west, south, east, north]: Readonly<Box>): CoordinateBounds {
  return { ne: { latitude: north, longitude: east }, sw: { latitude: south, longitude: west } };
}

/** Enlarges a box around its centre. Accepts plain boxes and those in the crossing form. */
function expandBoundsByFactor(bounds: CoordinateBounds, factor: number): CoordinateBounds {
  const { ne, sw } = bounds;
  const latitude = ((ne.latitude - sw.latitude) * (factor - 1)) / 2;
  // In the crossing form the span is negative, and so is the growth, which enlarges the box too.
  const longitude = ((ne.longitude - sw.longitude) * (factor - 1)) / 2;
  return {
    ...bounds,
    ne: { latitude: ne.latitude + latitude, longitude: ne.longitude + longitude },
    sw: { latitude: sw.latitude - latitude, longitude: sw.longitude - longitude },
  };
}

// Sizes on the screen. `visible` is the unwrapped box that a map view of width x height points shows.

/** Converts spans in degrees to points on the screen. Gives null when the view has no area. */
function toPoints(
  longitudeSpan: number,
  latitudeSpan: number,
  { ne, sw }: CoordinateBounds,
  width: number,
  height: number,
): { x: number; y: number } | null {
  const visibleLongitudes = ne.longitude - sw.longitude;
  const visibleLatitudes = ne.latitude - sw.latitude;
  if (visibleLatitudes <= 0 || visibleLongitudes <= 0) return null;
  return {
    x: (longitudeSpan / visibleLongitudes) * width,
    y: (latitudeSpan / visibleLatitudes) * height,
  };
}

function pixelDistanceBetween(
  a: Coordinate,
  b: Coordinate,
  visible: CoordinateBounds,
  width: number,
  height: number,
): number {
  const step = toPoints(b.longitude - a.longitude, b.latitude - a.latitude, visible, width, height);
  return step ? Math.hypot(step.x, step.y) : 0;
}

/** The larger side of a box on the screen, in points. Accepts plain boxes and those in the crossing form. */
function estimateOnScreenSpan(
  bounds: CoordinateBounds,
  visible: CoordinateBounds,
  width: number,
  height: number,
): number {
  const span = toPoints(
    Math.abs(bounds.ne.longitude - bounds.sw.longitude),
    bounds.ne.latitude - bounds.sw.latitude,
    visible,
    width,
    height,
  );
  return span ? Math.max(span.x, span.y) : 0;
}

/**
 * The view zoomed in until two points are `minPoints` apart. Gives null when they already are, or are in the same
 * place.
 */
function computeBoundsForMinDistance(
  a: Coordinate,
  b: Coordinate,
  minPoints: number,
  visible: CoordinateBounds,
  width: number,
  height: number,
): CoordinateBounds | null {
  const distance = pixelDistanceBetween(a, b, visible, width, height);
  if (distance <= 0 || distance >= minPoints) return null;
  const scale = distance / minPoints;
  const halfLatitude = ((visible.ne.latitude - visible.sw.latitude) * scale) / 2;
  const halfLongitude = ((visible.ne.longitude - visible.sw.longitude) * scale) / 2;
  const latitude = (a.latitude + b.latitude) / 2;
  const longitude = (a.longitude + b.longitude) / 2;
  return {
    ne: { latitude: latitude + halfLatitude, longitude: longitude + halfLongitude },
    sw: { latitude: latitude - halfLatitude, longitude: longitude - halfLongitude },
  };
}

/** Whether points fill less than a given part of the view's shorter side. */
function shouldZoomInForTightCluster(
  coordinates: readonly Coordinate[],
  visible: CoordinateBounds,
  width: number,
  height: number,
  fraction: number,
): boolean {
  const bounds = coordinates.length > 1 ? generateVisibleBounds(coordinates) : null;
  if (!bounds) return false;
  return estimateOnScreenSpan(bounds, visible, width, height) < fraction * Math.min(width, height);
}

// Cameras

const NO_PADDING = { top: 0, right: 0, bottom: 0, left: 0 };

const clampLatitude = (latitude: number) =>
  Math.min(Math.max(latitude, -MAX_MERCATOR_LATITUDE), MAX_MERCATOR_LATITUDE);

/**
 * The camera that shows a box within the padding. When the size of the view is known, the box is enlarged by the
 * padding, which saves the map this computation. Accepts plain boxes and those in the crossing form.
 */
function getMapCameraForZoomBounds(
  { ne, sw }: CoordinateBounds,
  { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left }: ZoomPadding,
  width?: number | null,
  height?: number | null,
): Extract<MapCamera, { bounds: unknown }> {
  const west = Math.min(sw.longitude, ne.longitude);
  const east = Math.max(sw.longitude, ne.longitude);
  const south = Math.min(sw.latitude, ne.latitude);
  const north = Math.max(sw.latitude, ne.latitude);
  if (!width || !height) return { bounds: [west, south, east, north], padding: { top, right, bottom, left } };

  const innerWidth = width - left - right;
  const innerHeight = height - top - bottom;
  if (innerWidth <= 0 || innerHeight <= 0) {
    return { bounds: [west, south, east, north], padding: { ...NO_PADDING } };
  }

  const degreesPerPoint = (east - west) / innerWidth;
  const northY = toY(clampLatitude(north));
  const southY = toY(clampLatitude(south));
  const yPerPoint = (northY - southY) / innerHeight;
  return {
    bounds: [
      west - left * degreesPerPoint,
      clampLatitude(toLatitude(southY - bottom * yPerPoint)),
      east + right * degreesPerPoint,
      clampLatitude(toLatitude(northY + top * yPerPoint)),
    ],
    padding: { ...NO_PADDING },
  };
}

function getMapCameraForZoomInfo(
  zoomInfo: { coordinateBounds: CoordinateBounds },
  zoomPadding: ZoomPadding,
  width?: number | null,
  height?: number | null,
) {
  return getMapCameraForZoomBounds(zoomInfo.coordinateBounds, zoomPadding, width, height);
}

// Features of the map

/** Only areas have a number of points. Reading it is much faster than reading the geometry. */
const checkIsPolygonFeature = (feature: Pick<MapFeature, 'geometry' | 'points'>) =>
  feature.points !== undefined ||
  feature.geometry.type === 'Polygon' ||
  feature.geometry.type === 'MultiPolygon';

/**
 * The size of a shape, in points of its outline. The tiles store it for whole shapes, because the map cuts shapes at
 * the edges of tiles. Otherwise the geometry is counted: a "MultiPolygon" by points, a "Polygon" by numbers, so twice
 * as many.
 */
function getFeaturePointCount(feature: Pick<MapFeature, 'geometry' | 'points'>): number {
  if (feature.points !== undefined) return feature.points;
  const { geometry } = feature;
  if (geometry.type !== 'Polygon' && geometry.type !== 'MultiPolygon') return 0;
  const parts: readonly (readonly { length: number }[])[] = geometry.coordinates;
  let count = 0;
  for (const part of parts) for (const element of part) count += element.length;
  return count;
}

const isTinyCountry = (feature: Omit<MapFeature, 'layer'>) =>
  Number(feature.properties.TINY) > 0 || getFeaturePointCount(feature) < TINY_COUNTRY_POINTS;

/** Land with relief shading is drawn darker. */
const getAdjustedColor = (color: string, showHillshade: boolean) =>
  showHillshade ? styleUtils.darken(color, 8) : color;

// Markers. A place at exactly 0, 0 has no known position and gets none.

const isNowhere = ({ latitude, longitude }: LooseCoordinate) => latitude === 0 && longitude === 0;

const toNumbers = ({ latitude, longitude }: LooseCoordinate): Coordinate => ({
  latitude: Number(latitude),
  longitude: Number(longitude),
});

/** A label with a title and a flag; without a title it shows the distance. */
function getResultAnnotation(
  uuid: string | null | undefined,
  resultStatus: ResultStatus,
  title: string | null | undefined,
  distance: number | null | undefined,
  coordinate: Coordinate | null | undefined,
  flag?: ReactNode,
  flagWidth?: number,
): MapAnnotation | null {
  if (!coordinate || isNowhere(coordinate)) return null;
  const marker = { uuid: uuid || stringUtils.guid(), type: AnnotationTypes.RESULT, coordinate, resultStatus };
  return title
    ? { ...marker, locationTitle: title, distance, flag, flagWidth }
    : { ...marker, locationTitle: stringUtils.distanceString(distance) };
}

/** The tap of a player in an online game. */
function getPlayerAnnotation(
  uuid: string,
  resultStatus: ResultStatus,
  username: string,
  distance: number | null | undefined,
  coordinate: Coordinate | null | undefined,
  score?: number,
): MapAnnotation | null {
  if (!coordinate || isNowhere(coordinate)) return null;
  return { uuid, type: AnnotationTypes.PLAYER, coordinate, resultStatus, username, distance, score };
}

/** One marker for all players who gave the same answer. */
function getMultiplayerResultAnnotation(
  uuid: string,
  resultStatus: ResultStatus,
  locationTitle: string,
  coordinate: LooseCoordinate | null | undefined,
  players: readonly AnnotationPlayer[],
  flag?: ReactNode,
  flagWidth?: number,
): MapAnnotation | null {
  if (!coordinate) return null;
  return {
    uuid,
    type: AnnotationTypes.LOCAL_MULTIPLAYER,
    coordinate: toNumbers(coordinate),
    resultStatus,
    players,
    locationTitle,
    flag,
    flagWidth,
  };
}

/** The label of a nearby place. */
function getSmallLocationAnnotation(
  uuid: string,
  locationTitle: string,
  coordinate: LooseCoordinate,
): MapAnnotation | null {
  if (isNowhere(coordinate)) return null;
  return { uuid, type: AnnotationTypes.SMALL_LOCATION, coordinate: toNumbers(coordinate), locationTitle };
}

function getPinAnnotation(
  type: AnnotationTypes,
  coordinate: LooseCoordinate,
  locationId: string,
  uuid: string,
  title?: string,
  customTitle?: string,
): MapAnnotation | null {
  if (isNowhere(coordinate)) return null;
  return { uuid, locationId, type, coordinate: toNumbers(coordinate), title, customTitle };
}

/** Computations with coordinates, and the markers of maps. Each function says which forms of a box it accepts. */
export const MapUtils = {
  distanceBetweenCoordinates,
  generateCirclePolygon,
  generateVisibleBounds,
  checkBoundsContainsBounds,
  checkBoundsIntersect,
  checkCoordinateInBounds,
  mapBoundsToCoordinateBounds,
  expandBoundsByFactor,
  pixelDistanceBetween,
  estimateOnScreenSpan,
  computeBoundsForMinDistance,
  shouldZoomInForTightCluster,
  getMapCameraForZoomBounds,
  getMapCameraForZoomInfo,
  checkIsPolygonFeature,
  getFeaturePointCount,
  isTinyCountry,
  getAdjustedColor,
  getResultAnnotation,
  getPlayerAnnotation,
  getMultiplayerResultAnnotation,
  getSmallLocationAnnotation,
  getPinAnnotation,
};

import type { Feature, LineString } from 'geojson';
import type { Coordinate } from '@/core/geo/CoordinateBounds';

/** A line from a place to an answer that missed it, by the shorter way across the 180th meridian. */
export function getDistanceLine(place: Coordinate, answer: Coordinate): Feature<LineString> {
  const difference = answer.longitude - place.longitude;
  return {
    type: 'Feature',
    properties: {},
    geometry: {
      type: 'LineString',
      coordinates: [
        [place.longitude + (difference > 180 ? 360 : 0), place.latitude],
        [answer.longitude + (difference < -180 ? 360 : 0), answer.latitude],
      ],
    },
  };
}

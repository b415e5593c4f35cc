import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { Box } from '@/platform/map-view';

/** All land except the far north and the Antarctic. */
export const WHOLE_WORLD: Box = [-170, -50, 190, 74];

/** Parts of the world, from west to east, that an upright screen can show without making them tiny. */
const AMERICAS: Box = [-170, -56, -30, 74];
const EUROPE_AND_AFRICA: Box = [-28, -38, 66, 74];
const ASIA_AND_PACIFIC: Box = [45, -50, 215, 74];

/** The part of the world that contains a place. */
export function getWorldPart({ longitude }: Coordinate): Box {
  if (longitude > -145 && longitude < -30) return AMERICAS;
  return longitude >= -30 && longitude < 60 ? EUROPE_AND_AFRICA : ASIA_AND_PACIFIC;
}

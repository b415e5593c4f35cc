import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';

/** Reads "north,east,south,west"; anything but four parts is no box. */
export function parseBoundingBox(text: string | null): CoordinateBounds | null {
  const parts = text?.split(',').map(Number);
  if (parts?.length !== 4) return null;
  const [north, east, south, west] = parts;
  return { ne: { latitude: north, longitude: east }, sw: { latitude: south, longitude: west } };
}

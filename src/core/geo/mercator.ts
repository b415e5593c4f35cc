// The map's projection. Its heights have the unit of longitudes: a degree at the equator.

const RADIANS = Math.PI / 180;

export const toY = (latitude: number): number => Math.asinh(Math.tan(latitude * RADIANS)) / RADIANS;

export const toLatitude = (y: number): number => Math.atan(Math.sinh(y * RADIANS)) / RADIANS;

import { LngLat } from 'maplibre-gl';
import { expect, test } from 'vitest';
import { keepWorldInView } from './worldEdges';

const PHONE = [390, 844] as const;
const SIDEWAYS = [844, 390] as const;

test.each([
  ['an upright phone shows the whole width of the world', PHONE, 0, -5, 0, Math.log2(390 / 512)],
  ['a phone held sideways shows no place twice', SIDEWAYS, 0, -5, 0, Math.log2(844 / 512)],
  ['a near map moves freely', PHONE, 60, 4, 60, 4],
  ['a pole comes no farther into the map than a quarter', PHONE, 89, 3, 83.16, 3],
  ['a low world may stand at the edge, but not beyond it', PHONE, -89, 0, -75.14, 0],
])('%s', (_, [width, height], latitude, zoom, keptLatitude, keptZoom) => {
  const kept = keepWorldInView(width, height)(new LngLat(10, latitude), zoom);
  expect(kept.center.lng).toBe(10);
  expect(kept.center.lat).toBeCloseTo(keptLatitude, 1);
  expect(kept.zoom).toBeCloseTo(keptZoom);
  // The second call must change nothing. Otherwise the map would never rest.
  expect(keepWorldInView(width, height)(kept.center, kept.zoom).center.lat).toBeCloseTo(kept.center.lat, 9);
});

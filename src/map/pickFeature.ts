import { MapUtils } from '@/core/geo/MapUtils';
import type { MapFeature } from '@/platform/map-view';

/**
 * Chooses the area that a tap means among those that it touches: the one with the simplest shape, so that an enclave or
 * an island wins over the country around it. Of equals the topmost wins.
 */
export function pickFeature(
  features: readonly MapFeature[],
  tinyOnly: boolean,
  isValid: (feature: MapFeature) => boolean,
): MapFeature | null {
  let winner: MapFeature | null = null;
  let fewest = Number.POSITIVE_INFINITY;
  for (const feature of features) {
    if (!MapUtils.checkIsPolygonFeature(feature) || (tinyOnly && !MapUtils.isTinyCountry(feature))) continue;
    const count = MapUtils.getFeaturePointCount(feature);
    // Checked last, because `isValid` searches the locations.
    if (count >= fewest || !isValid(feature)) continue;
    winner = feature;
    fewest = count;
  }
  return winner;
}

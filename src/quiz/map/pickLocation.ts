import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import type { Point } from '@/platform/map-view';

interface PickedLocation {
  location: QVStaticLocation | null;
  /** False: it only lies near the finger. */
  isExact: boolean;
}

/**
 * The area that a tap answers with. Small ones near the finger win over the large one under it, or nobody could hit
 * them; but on a small map half of Italy is near San Marino, and whoever is asked for Italy and taps it is right.
 */
export async function pickLocation(
  map: Pick<MapViewManager, 'getExactFeatureForMapPoint' | 'getFeatureForMapPoint'>,
  category: QVStaticCategory,
  point: Point,
  askedId: string | undefined,
  signal: AbortSignal,
): Promise<PickedLocation> {
  const under = await map.getExactFeatureForMapPoint(category, point);
  const asked = under && category.getLocationByFeature(under);
  if (asked && asked.uuid === askedId) return { location: asked, isExact: true };
  const { selectedFeature, isExact } = await map.getFeatureForMapPoint(category, point, signal);
  return { location: selectedFeature && category.getLocationByFeature(selectedFeature), isExact };
}

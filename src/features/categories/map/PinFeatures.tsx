import type { FeatureCollection } from 'geojson';
import { useMemo } from 'react';
import type { GameMode } from '@/core/enumerations';
import type { CircleFeature, QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Layer, Source } from '@/platform/map-view';
import { useCategoryRecord } from '../useCategoryRecord';

/** Small on a map of the world, but large enough on nearer maps to see the colours. */
const growing = (far: number, near: number) => ['interpolate', ['linear'], ['zoom'], 1, far, 3, near];
const PAINT = {
  'circle-radius': growing(2, 4),
  'circle-color': ['get', 'color'],
  'circle-stroke-color': 'white',
  'circle-stroke-width': growing(0.5, 1),
};

function toGeoJson(circles: readonly CircleFeature[]): FeatureCollection {
  const southFirst = circles.toSorted((a, b) => a.coordinate.latitude - b.coordinate.latitude);
  return {
    type: 'FeatureCollection',
    features: southFirst.map(({ coordinate: { longitude, latitude }, color }) => ({
      type: 'Feature',
      geometry: { type: 'Point', coordinates: [longitude, latitude] },
      properties: { color },
    })),
  };
}

interface Props {
  category: QVStaticCategory | null;
  gameMode: GameMode;
  /** A new value updates the colours. */
  progress: string;
}

/** The places of a category as dots in the colours of the player's scores. */
export function PinFeatures({ category, gameMode, progress }: Props) {
  const record = useCategoryRecord(category);
  const filters = `${record?.includeDependentLocations}, ${record?.includeDisputedLocations}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the filters choose the places, the progress their colours
  const places = useMemo(
    () => toGeoJson(category?.getCircleFeatures(gameMode) ?? []),
    [category, gameMode, progress, filters],
  );
  return (
    <Source id="circleFeatureSource" data={places}>
      <Layer id="circleFeatureLayer" type="circle" paint={PAINT} />
    </Source>
  );
}

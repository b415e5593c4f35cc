import type { Feature, FeatureCollection, LineString } from 'geojson';
import { memo } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Layer, Source } from '@/platform/map-view';
import { isSame } from './isSame';

type Lines = readonly Feature<LineString>[];

const LAYOUT = { 'line-cap': 'round' };
const PAINT = {
  'line-opacity': 0.5,
  'line-color': StyleConstants.COLORS.DARK_BACKGROUND,
  'line-width': 2,
  'line-dasharray': [3, 3],
};

/** Dashed lines that show how far answers missed their place. A map holds one of these. */
export const Lines = memo(function Lines({ features }: { features: Lines }) {
  if (features.length === 0) return null;
  return (
    <Source id="lineFeatureSource" data={toCollection(features)}>
      <Layer id="lineFeatureLayer" type="line" layout={LAYOUT} paint={PAINT} />
    </Source>
  );
}, isSame);

const toCollection = (features: Lines): FeatureCollection => ({
  type: 'FeatureCollection',
  features: [...features],
});

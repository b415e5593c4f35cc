import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import { Spoken } from '@/kit/Spoken';
import { SmallLocationAnnotation } from '@/map/markers/SmallLocationAnnotation';
import { MapMarker } from '@/platform/map-view';
import classes from './matchPoint.module.css';

/** A tapped territory. Territories are never asked for. */
export interface TappedTerritory {
  title: string;
  coordinate: Coordinate;
  /** Distinguishes two taps on the same territory. */
  tap: number;
}

/** Shows the territory's name for a moment and shakes it. */
export function TerritoryName({ title, coordinate, tap }: TappedTerritory) {
  const annotation = MapUtils.getSmallLocationAnnotation('mp-territory', title, coordinate);
  return (
    annotation && (
      <MapMarker at={[coordinate.longitude, coordinate.latitude]} zIndex={1000}>
        <div key={tap} className={classes.territory} data-testid="MP_TERRITORY">
          <SmallLocationAnnotation annotation={annotation} />
          <Spoken text={title} />
        </div>
      </MapMarker>
    )
  );
}

import type { Map as LibraryMap, MapOptions } from 'maplibre-gl';
import type { MapViewProps, Point } from './types';

export type Gestures = NonNullable<MapViewProps['gestures']>;

const DOUBLE_TAP = { zoom: 1, duration: 300 };
/** How far a touch may wander before it drags, in points: a finger is less steady than a mouse. */
const SLOP = { finger: 8, mouse: 3 };

export function getSlop(): number {
  return matchMedia('(pointer: coarse)').matches ? SLOP.finger : SLOP.mouse;
}

/** A map of this game never turns or tilts. Its double taps are this module's own. */
export const OTHER_GESTURES_OFF: Partial<MapOptions> = {
  boxZoom: false,
  doubleClickZoom: false,
  dragRotate: false,
  keyboard: false,
  touchPitch: false,
};

export function allowGestures(map: LibraryMap, { pan, zoom }: Gestures): void {
  map.dragPan[pan ? 'enable' : 'disable']();
  map.scrollZoom[zoom ? 'enable' : 'disable']();
  map.touchZoomRotate[zoom ? 'enable' : 'disable']();
  map.touchZoomRotate.disableRotation();
  // It would take a drag within half a second after a tap for a zoom.
  map.touchZoomRotate._tapDragZoom.disable();
}

export function zoomInAt(map: LibraryMap, point: Point): void {
  const { zoom, duration } = DOUBLE_TAP;
  map.easeTo({ zoom: map.getZoom() + zoom, around: map.unproject(point), duration });
}

import type { Map as LibraryMap, MapOptions } from 'maplibre-gl';
import type { MapViewProps, Point } from './types';

export type Gestures = NonNullable<MapViewProps['gestures']>;

const DOUBLE_TAP = { zoom: 1, duration: 300 };
/** How far a touch can move before it becomes a drag, in points. A finger is less steady than a mouse. */
const SLOP = { finger: 8, mouse: 3 };

export function getSlop(): number {
  return matchMedia('(pointer: coarse)').matches ? SLOP.finger : SLOP.mouse;
}

/** The maps don't turn or tilt. `PressRecognizer` handles double taps. */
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
  // Otherwise a drag soon after a tap would zoom the map.
  map.touchZoomRotate._tapDragZoom.disable();
}

export function zoomInAt(map: LibraryMap, point: Point): void {
  const { zoom, duration } = DOUBLE_TAP;
  map.easeTo({ zoom: map.getZoom() + zoom, around: map.unproject(point), duration });
}

export { Images, Layer, Source } from './Layer';
export { readMapFilesWith } from './library';
export { MapMarker } from './MapMarker';
export { MapView } from './MapView';
export type * from './types';

export { readMapFilesWith } from './files';
export { Images, Layer, Source } from './Layer';
export { MapMarker } from './MapMarker';
export { MapView } from './MapView';
export type * from './types';

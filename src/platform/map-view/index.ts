export { notifyNewMapFiles, readMapFilesWith } from './files';
export { FeatureStates, Images, Layer, Source } from './Layer';
export { preloadMaps } from './library';
export { isMapWaiting } from './MapEngine';
export { MapMarker } from './MapMarker';
export { MapView } from './MapView';
export { prepareMap } from './makeMap';
export type * from './types';

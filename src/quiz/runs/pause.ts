import { getAppState, onAppStateChange } from '@/platform/appState';
import { isLayerOpen, onLayersChange } from '@/platform/sheets/useModalLayer';

/** Nobody can play while the app is in the background or a sheet lies over the game. */
export const isPaused = () => getAppState() !== 'active' || isLayerOpen();

/** Runs whenever the answer of `isPaused` may have changed. */
export function onPauseChange(run: () => void): () => void {
  const stopApp = onAppStateChange(run);
  const stopLayers = onLayersChange(run);
  return () => {
    stopApp();
    stopLayers();
  };
}

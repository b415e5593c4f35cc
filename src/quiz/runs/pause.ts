import { getAppState, onAppStateChange } from '@/platform/appState';
import { isLayerOpen, onLayersChange } from '@/platform/sheets/useModalLayer';

/** Whether a game is paused: the app is in the background, or a sheet covers the game. */
export const isPaused = () => getAppState() !== 'active' || isLayerOpen();

/** Calls `run` whenever `isPaused` may have changed. */
export function onPauseChange(run: () => void): () => void {
  const stopApp = onAppStateChange(run);
  const stopLayers = onLayersChange(run);
  return () => {
    stopApp();
    stopLayers();
  };
}

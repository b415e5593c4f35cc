import { createContext, useContext } from 'react';
import type { MapEngine } from './MapEngine';

export const EngineContext = createContext<MapEngine | null>(null);
/** The source that a layer uses. */
export const SourceContext = createContext<string | null>(null);

export function useEngine(): MapEngine {
  const engine = useContext(EngineContext);
  if (!engine) throw new Error('Sources, layers, markers and images belong inside a MapView');
  return engine;
}

import { type ComponentType, useEffect } from 'react';
import { runWhenIdle } from '@/platform/idle';
import { prepareMap } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { StartView } from './StartView';

/** A screen that needs the whole start-up. New players give their name meanwhile, and may be faster. */
export function afterStart(Screen: ComponentType): ComponentType {
  return function AfterStart() {
    // Not earlier: it would hold up a player who is typing a name.
    useEffect(() => void runWhenIdle([prepareMap]), []);
    return useAppSelector((state) => state.app.initializationComplete) ? <Screen /> : <StartView />;
  };
}

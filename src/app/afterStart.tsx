import { type ComponentType, useEffect } from 'react';
import { runWhenIdle } from '@/platform/idle';
import { prepareMap } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { StartView } from './StartView';

/** Until then a screen fades in and gets its pictures, in ms. */
const ARRIVAL = 800;

/**
 * A screen that needs the whole start-up, and what can be got ready after it. New players give their name meanwhile, and
 * may be faster.
 */
export function afterStart(Screen: ComponentType, next: readonly (() => void)[]): ComponentType {
  return function AfterStart() {
    const isStarted = useAppSelector((state) => state.app.initializationComplete);
    useEffect(() => {
      // It holds everything up for a moment: best while the player waits, else once the screen stands.
      if (!isStarted) {
        void runWhenIdle([prepareMap]);
        return;
      }
      const timer = setTimeout(() => runWhenIdle([prepareMap, ...next]), ARRIVAL);
      return () => clearTimeout(timer);
    }, [isStarted]);
    return isStarted ? <Screen /> : <StartView />;
  };
}

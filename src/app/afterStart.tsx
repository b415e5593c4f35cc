import { type ComponentType, useEffect } from 'react';
import { runWhenIdle } from '@/platform/idle';
import { prepareMap } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { StartView } from './StartView';

/** The time in which a screen fades in and loads its pictures, ms. */
const ARRIVAL = 800;

/**
 * Makes a screen wait until the start is complete, and then loads what comes `next`. New players may enter their name
 * faster than that.
 */
export function afterStart(Screen: ComponentType, next: readonly (() => void)[]): ComponentType {
  return function AfterStart() {
    const isStarted = useAppSelector((state) => state.app.initializationComplete);
    useEffect(() => {
      if (!isStarted) return;
      // This blocks the page for a moment. So it is done when the screen has appeared.
      const timer = setTimeout(() => runWhenIdle([prepareMap, ...next]), ARRIVAL);
      return () => clearTimeout(timer);
    }, [isStarted]);
    return isStarted ? <Screen /> : <StartView />;
  };
}

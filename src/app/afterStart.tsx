import { type ComponentType, useEffect } from 'react';
import { runWhenIdle } from '@/platform/idle';
import { prepareMap } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { StartView } from './StartView';

/**
 * A screen that needs the whole start-up, and what can be got ready after it. New players give their name meanwhile, and
 * may be faster.
 */
export function afterStart(Screen: ComponentType, next: readonly (() => void)[]): ComponentType {
  return function AfterStart() {
    const isStarted = useAppSelector((state) => state.app.initializationComplete);
    // Not earlier: it would hold up a player who is typing a name.
    useEffect(() => void runWhenIdle([prepareMap]), []);
    useEffect(() => {
      if (isStarted) runWhenIdle(next);
    }, [isStarted]);
    return isStarted ? <Screen /> : <StartView />;
  };
}

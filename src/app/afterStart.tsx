import type { ComponentType } from 'react';
import { useAppSelector } from '@/store/hooks';
import { StartView } from './StartView';

/** Makes a screen wait until the start is complete. New players may enter their name faster than that. */
export function afterStart(Screen: ComponentType): ComponentType {
  return function AfterStart() {
    const isStarted = useAppSelector((state) => state.app.initializationComplete);
    return isStarted ? <Screen /> : <StartView />;
  };
}

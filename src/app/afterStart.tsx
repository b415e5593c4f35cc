import type { ComponentType } from 'react';
import { useAppSelector } from '@/store/hooks';
import { StartView } from './StartView';

/** A screen that needs the whole start-up. New players give their name meanwhile, and may be faster. */
export function afterStart(Screen: ComponentType): ComponentType {
  return function AfterStart() {
    return useAppSelector((state) => state.app.initializationComplete) ? <Screen /> : <StartView />;
  };
}

import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** For what lies open on a screen: the back key closes it before it leaves the screen. */
export function useBackToClose(isOpen: boolean, close: () => void): void {
  const onPress = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => (isOpen ? onBackKey(() => onPress()) : undefined), [isOpen]);
}

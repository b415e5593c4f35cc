import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** Makes the back key close something that is open on a screen, before it leaves the screen. */
export function useBackToClose(isOpen: boolean, close: () => void): void {
  const onPress = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => (isOpen ? onBackKey(() => onPress()) : undefined), [isOpen]);
}

import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { databases } from '@/data/databases';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { useAppSelector } from '@/store/hooks';

/**
 * Another value whenever the player knows more or less. While another screen lies in front it stays the same: a round
 * changes what the player knows with each answer.
 */
export function useProgressStamp(isInFront: boolean): string {
  useAppSelector((state) => state.settings.CURRENT_USER_ID);
  const userId = User.getCurrentId();
  const changes = useRef(0);
  const [shown, setShown] = useState(0);
  const show = useEffectEvent(() => {
    if (isInFront) setShown(changes.current);
  });
  useEffect(() => {
    const count = () => {
      changes.current++;
      show();
    };
    return databases.userdataRealm?.listen(UserdataLocation.getAllForUser(userId), count);
  }, [userId]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what happened meanwhile shows when the map is back in front
  useEffect(show, [isInFront]);
  return `${userId} ${shown}`;
}

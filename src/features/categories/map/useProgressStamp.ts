import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { databases } from '@/data/databases';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { useAppSelector } from '@/store/hooks';

/**
 * A text that changes with the player's progress. It stays the same while another screen covers the map, as a round
 * changes the progress with each answer.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: updates the map when it is visible again
  useEffect(show, [isInFront]);
  return `${userId} ${shown}`;
}

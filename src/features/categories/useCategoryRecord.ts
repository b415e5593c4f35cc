import { useIsFocused } from '@react-navigation/core';
import { useMemo } from 'react';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { useLive } from '@/platform/database';
import { useAppSelector } from '@/store/hooks';

/**
 * The player's record of a category, null until there is one; looking at a category makes none. The view draws again
 * with each change of it, but not for every answer of a round that lies in front.
 */
export function useCategoryRecord(category: QVStaticCategory | null): UserdataCategory | null {
  useAppSelector((state) => state.settings.CURRENT_USER_ID);
  const userId = User.getCurrentId();
  const categoryId = category?.uuid;
  const records = useMemo(
    () => UserdataCategory.getAllForUser(userId).where({ categoryId }),
    [userId, categoryId],
  );
  useLive(useIsFocused() ? records : null);
  return records.first;
}

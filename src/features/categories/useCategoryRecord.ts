import { useIsFocused } from '@react-navigation/core';
import { useMemo } from 'react';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { useLive } from '@/platform/database';
import { useAppSelector } from '@/store/hooks';

/**
 * The player's record of a category; null if there is none, as this never creates one. The component renders again with
 * each change, except while another screen covers it.
 */
export function useCategoryRecord(category: QVStaticCategory | null): UserdataCategory | null {
  useAppSelector((state) => state.settings.CURRENT_USER_ID);
  // Not every place can be asked for by its flag, so levels and counts change.
  useAppSelector((state) => state.settings.COUNTRY_MODE);
  const userId = User.getCurrentId();
  const categoryId = category?.uuid;
  const records = useMemo(
    () => UserdataCategory.getAllForUser(userId).where({ categoryId }),
    [userId, categoryId],
  );
  useLive(useIsFocused() ? records : null);
  return records.first;
}

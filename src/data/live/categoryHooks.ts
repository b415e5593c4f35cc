import { useEffect, useState } from 'react';
import type { GameMode } from '@/core/enumerations';
import { dashboardSelectors } from '@/data/dashboardSelectors';
import { databases } from '@/data/databases';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { useLive } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { useAppSelector } from '@/store/hooks';
import { settingsSelectors } from '@/store/selectors/settingsSelectors';

/**
 * The category that was played last, else the default one. The component also renders again after a round and after a
 * backup.
 */
export function useCurrentCategory(): QVStaticCategory | null {
  useAppSelector(settingsSelectors.getRoundsPlayed);
  useAppSelector(settingsSelectors.getCloudLastUpdate);
  return useAppSelector(dashboardSelectors.getCurrentCategory);
}

/**
 * The player's record of a category; the component renders again with each change of it. A missing record is created
 * after the first render.
 */
export function useCategoryUserdata(category?: QVStaticCategory | null): UserdataCategory | null {
  const [, draw] = useState(0);
  const record = useLive(category?.getUserdata(false) ?? null);
  useEffect(() => {
    if (!category || record) return;
    category.getUserdata(true);
    draw((drawings) => drawings + 1);
  }, [category, record]);
  return record;
}

export function useCurrentCategoryUserdata(): UserdataCategory | null {
  const record = useCategoryUserdata(useCurrentCategory());
  useEffect(() => {
    const database = databases.userdataRealm;
    return record && database
      ? database.listen(record, () => Logger.log('[UI] userdata updated'))
      : undefined;
  }, [record]);
  return record;
}

/** The level in which the player is, or which they chose for play rounds. */
export function useCurrentCategoryCurrentLevel(gameMode: GameMode): number | null {
  return useCurrentCategoryUserdata()?.getCurrentLevel(gameMode) ?? null;
}

export function useCurrentCategoryCustomFilters(): [dependent: boolean, disputed: boolean] {
  const record = useCurrentCategoryUserdata();
  return [record?.includeDependentLocations ?? false, record?.includeDisputedLocations ?? false];
}

import {
  useCategoryUserdata,
  useCurrentCategory,
  useCurrentCategoryCurrentLevel,
  useCurrentCategoryCustomFilters,
  useCurrentCategoryUserdata,
} from '@/data/live/categoryHooks';
import { useLocalMultiplayerPlayers } from '@/data/live/useLocalMultiplayerPlayers';
import { useColorAnimation } from '@/kit/hooks/useColorAnimation';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useKeyboardVisible } from '@/kit/hooks/useKeyboardVisible';
import { useModalDimensions } from '@/kit/hooks/useModalDimensions';
import { useOrientation } from '@/kit/hooks/useOrientation';

/** The hooks of all screens. Components that are shown before the databases are open have to import single hooks. */
export const hooks = {
  useCategoryUserdata,
  useColorAnimation,
  useComponentSize,
  useCurrentCategory,
  useCurrentCategoryCurrentLevel,
  useCurrentCategoryCustomFilters,
  useCurrentCategoryUserdata,
  useKeyboardVisible,
  useLocalMultiplayerPlayers,
  useModalDimensions,
  useOrientation,
};

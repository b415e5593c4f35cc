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

/** The hooks that screens share. Components that show before the databases open import the single hook. */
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

import {
  useCategoryUserdata,
  useCurrentCategory,
  useCurrentCategoryCurrentLevel,
  useCurrentCategoryCustomFilters,
  useCurrentCategoryUserdata,
} from './categoryHooks';
import { useColorAnimation } from './useColorAnimation';
import { useComponentSize } from './useComponentSize';
import { useKeyboardVisible } from './useKeyboardVisible';
import { useLocalMultiplayerPlayers } from './useLocalMultiplayerPlayers';
import { useModalDimensions } from './useModalDimensions';
import { useOrientation } from './useOrientation';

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

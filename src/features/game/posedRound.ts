import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { GameSlice } from '@/store/gameReducer';
import type { RootState } from '@/store/store';

/** What store pictures show in place of the player's progress and of the map's own choice. */
export interface ScreenshotOverrides {
  level?: { current: number; of: number; completed: number; total: number };
  /** Without a level: how much of the category is learnt. */
  learnPercentage?: number;
  zoomBounds?: CoordinateBounds;
}

/** A round as store pictures set it up. */
export interface PosedRound extends GameSlice {
  screenshotOverrides?: ScreenshotOverrides;
}

export const getScreenshotOverrides = ({ game }: RootState) => (game as PosedRound).screenshotOverrides;

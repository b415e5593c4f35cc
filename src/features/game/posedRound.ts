import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { OpenLevel } from '@/data/static/QVStaticCategory';
import type { GameSlice } from '@/store/gameReducer';
import type { RootState } from '@/store/store';

/** Values that a store picture shows instead of the player's progress and the map's own view. */
export interface ScreenshotOverrides {
  level?: OpenLevel;
  /** How much of the category is learnt, if no level is set. */
  learnPercentage?: number;
  zoomBounds?: CoordinateBounds;
}

/** A round that a store picture has prepared. */
export interface PosedRound extends GameSlice {
  screenshotOverrides?: ScreenshotOverrides;
}

export const getScreenshotOverrides = ({ game }: RootState) => (game as PosedRound).screenshotOverrides;

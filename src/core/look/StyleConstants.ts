import { DeviceUtils } from '../DeviceUtils';
import { COLORS } from './colors';
import { styleUtils } from './styleUtils';

/** Fixed for the life of the page: turning or resizing the window doesn't rescale the app. */
const scaleFactor = DeviceUtils.isSmallDevice() ? 0.9 : DeviceUtils.isTablet() ? 1.1 : 1;

/** A length times the size factor, without the noise of binary fractions (20 × 1.1 is 22). */
export function scaled(length: number, factor = scaleFactor): number {
  return Math.round(length * factor * 100) / 100;
}

export function scaledTable<K extends string>(
  lengths: Readonly<Record<K, number>>,
  factor?: number,
): Readonly<Record<K, number>> {
  const result: Record<K, number> = { ...lengths };
  for (const key in result) result[key] = scaled(result[key], factor);
  return result;
}

/**
 * The sizes of all texts, by name. Nobody has to read less than 12 points, and each step is an eighth or so larger, so that
 * it can be seen. Small phones have the same ones: there the boxes shrink, not the words.
 */
const FONTSIZE_NEW = scaledTable(
  { s: 12, m: 13.5, l: 15, xl: 17, xxl: 19, xxxl: 21.5, title: 24, logo: 30 },
  Math.max(1, scaleFactor),
);

export type FontSizeName = keyof typeof FONTSIZE_NEW;

/** Font sizes of the game screen, as size names. */
const GAME_FONTSIZES = {
  SCORE_VIEW_LABEL_TITLE_FONTSIZE: 's',
  SCORE_VIEW_LABEL_VALUE_FONTSIZE: 'm',
  SCORE_VIEW_OPTIONS_VIEW_TITLE_FONTSIZE: 's',
  SCORE_VIEW_OPTIONS_VIEW_SUBTITLE_FONTSIZE: 's',
  MULTIPLAYER_VIEW_USERNAME_FONTSIZE: 's',
  MULTIPLAYER_VIEW_SCORE_FONTSIZE: 's',
  MULTIPLAYER_VIEW_TABS_FONTSIZE: 's',
  ONLINE_BADGE_FONT_SIZE: 's',
} as const satisfies Record<string, FontSizeName>;

/** The one set of visual constants. Lengths are points (CSS pixels). */
export const StyleConstants = {
  scaleFactor,
  COLORS,

  /** Readers pick an avatar's colour by index. */
  AVATAR_PALETTE: [
    COLORS.TURQUOISE,
    COLORS.ORANGE,
    COLORS.ONLINE_ROUNDS,
    COLORS.REPETITION,
    COLORS.GREEN,
    COLORS.DIAMOND,
  ],

  FONT: {
    CONDENSED: 'Nunito-SemiBold',
    LIGHT: 'Nunito-SemiBold',
    NORMAL: 'Nunito-Bold',
    BOLD: 'Nunito-Black',
  },

  PADDING: scaledTable({ LARGE: 20, STANDARD: 14, MEDIUM: 10, SMALL: 6, TINY: 3 }),
  HEIGHT: scaledTable({
    REPORT_BUTTON: 14,
    TEXT: 16,
    SUBTITLE: 20,
    BADGE: 20,
    SMALL_BUTTON: 24,
    BUTTON: 32,
    LARGE_BUTTON: 42,
    STACKED_BUTTON: 58,
    SHADOW: 2,
  }),
  FONTSIZE: scaledTable({
    HUGE_TITLE: 25,
    TITLE: 16,
    SUBTITLE: 14,
    TEXT: 14,
    SMALL: 10,
    BUTTON: 14,
    LARGE_BUTTON: 16,
    SMALL_BUTTON: 12,
  }),
  FONTSIZE_NEW,

  /** The largest width of bottom sheets and content columns. */
  MAIN_CONTENT_WIDTH: scaled(450),
  /** Kept clear above bottom sheets that open over the dashboard. */
  DASHBOARD_HEADER_HEIGHT: scaled(160),

  GAME: {
    ...GAME_FONTSIZES,
    ...scaledTable({
      SCORE_VIEW_WIDTH: 140,
      CATEGORY_VIEW_FLAG_HEIGHT: 16,
      CATEGORY_VIEW_FLAG_VIEW_WIDTH: 41,
      INTRO_ICON_WIDTH: 40,
      INTRO_ICON_MAP_HEIGHT: 25,
      INTRO_ICON_QUIZ_HEIGHT: 27,
      PROGRESS_BAR_HEIGHT: 7,
      LEVEL_OVERLAY_ICON_SIZE: 80,
      LEVEL_OVERLAY_WIDTH: 300,
    }),
  },

  CORNER_RADIUS: 4,
  CORNER_RADIUS_LARGE: 8,
  CORNER_RADIUS_BOTTOM_SHEET: 14,
  CORNER_RADIUS_TILE: 24,
  SHADOW_HEIGHT: 2,
  /** Controls take touches on at least so much of each side, however small they look (`control.module.css`). */
  TOUCH_SIZE: 44,
  /** Opacity of a pressed control. */
  TOUCHABLE_ACTIVE_OPACITY: 0.8,
  TOUCHABLE_DISABLED_OPACITY: 0.4,

  /** Style records, to be spread into a style. */
  STANDARD_SHADOW: { boxShadow: '0 0 1px rgba(0, 0, 0, 0.3)' },
  FLOATING_SHADOW: { boxShadow: '0 4px 6px rgba(0, 0, 0, 0.28)' },

  /** Gradient over the lower part of picture cards, from top to bottom. */
  CARD_SCRIM_COLORS: ['rgba(8,14,26,0)', 'rgba(8,14,26,0.82)'],
  FUNC_SHADOW_COLOR: (color: string) => styleUtils.darken(color, 20),
} as const;

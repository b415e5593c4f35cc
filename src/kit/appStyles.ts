/*
 * Builds one table of constant style objects when the module loads, for components to spread into
 * their own styles. Text styles are split by concern (font, colour, alignment, decoration), so
 * several can be merged without overwriting each other. The closing `satisfies` checks each entry
 * as CSS but keeps the exact keys, so a misspelt name fails to compile.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { textSize } from './textSize';

const { COLORS, FONT, FONTSIZE, HEIGHT, PADDING } = StyleConstants;

/**
 * Resolved by the browser where the text stands: the nearest ancestor that sets `--text` wins, and
 * without one the text is white. An ancestor that sets only `color` doesn't change such texts.
 */
const LIGHT_TEXT = `var(--text, ${COLORS.WHITE})`;

/**
 * `standardView` and `darkView` are this same object, so a change here reaches both. The relative
 * position makes it the frame for children placed absolutely.
 */
const screen: CSSProperties = {
  position: 'relative',
  width: '100%',
  height: '100%',
  backgroundColor: COLORS.DARK_BACKGROUND,
};

/** Styles that all screens share: backgrounds, fonts, text colours, alignments, shadows. */
export const appStyles = {
  standardView: screen,
  darkView: screen,

  // The weights are for scripts that these fonts don't contain.
  boldText: { fontFamily: FONT.BOLD, fontWeight: 900 },
  thinText: { fontFamily: FONT.LIGHT, fontWeight: 600 },
  condensedText: { fontFamily: FONT.CONDENSED, fontWeight: 600 },
  normalText: { fontFamily: FONT.NORMAL, fontWeight: 700 },
  darkText: { color: COLORS.DARK_TEXT, textDecorationColor: COLORS.DARK_TEXT },
  /** White, or the text colour that belongs to the background (see `filled`). */
  lightText: { color: LIGHT_TEXT, textDecorationColor: LIGHT_TEXT },
  textCenter: { textAlign: 'center' },
  textJustified: { textAlign: 'justify' },
  textUnderlined: { textDecorationLine: 'underline', textDecorationStyle: 'solid' },
  transparentBackground: { backgroundColor: 'transparent' },

  shadowStandard: { boxShadow: '0 1px 1px rgba(0, 0, 0, 0.18)' },
  shadowTop: { boxShadow: '0 -1px 1px rgba(0, 0, 0, 0.18)' },
  textShadow: { textShadow: '0 0 1px rgba(0, 0, 0, 0.25)' },

  /** Short messages are above everything else. */
  alertStyle: { zIndex: 8000 },
  alertTitleStyle: { alignSelf: 'center', textAlign: 'center', fontFamily: FONT.NORMAL },

  textInput: {
    height: HEIGHT.BUTTON,
    color: COLORS.WHITE,
    fontFamily: FONT.NORMAL,
    fontSize: textSize(FONTSIZE.TEXT),
  },
  row: { display: 'flex', flexDirection: 'row', alignItems: 'center' },

  headerAccessory: { padding: PADDING.MEDIUM },
  standardPadding: { padding: PADDING.STANDARD },
  mediumDividerVertical: { height: PADDING.MEDIUM },
  defaultText: { fontSize: textSize(14) },
  headerText: { fontSize: textSize(20) },
  badgeText: { fontSize: textSize(10) },
  buttonText: { fontSize: textSize(18) },
  leftButton: { display: 'flex', width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: {},
} as const satisfies Record<string, CSSProperties>;

import { readability, TinyColor } from '@ctrl/tinycolor';
import { COLORS } from './colors';

/** The lowest contrast at which small text is readable for everybody. */
export const READABLE = 4.5;
/** The lowest contrast at which everybody recognises an icon. */
export const RECOGNISABLE = 3;

/**
 * `amount` is added to or taken from the lightness or saturation, in percentage points. The result keeps the notation
 * of the input.
 */
function shift(color: string, how: 'darken' | 'lighten' | 'desaturate', amount: number): string {
  const parsed = new TinyColor(color);
  return parsed[how](amount).toString(parsed.format);
}

const darken = (color: string, amount = 10) => shift(color, 'darken', amount);
const lighten = (color: string, amount = 10) => shift(color, 'lighten', amount);
const desaturate = (color: string, amount = 10) => shift(color, 'desaturate', amount);

/** Mixes two six-digit hex colours. Weight 1 gives the first, weight 0 the second. */
function getGradientColor(first: string, second: string, weight: number): string {
  const from = first.replace('#', '');
  const to = second.replace('#', '');
  let mix = '#';
  for (let digit = 0; digit < 6; digit += 2) {
    const a = Number.parseInt(from.slice(digit, digit + 2), 16);
    const b = Number.parseInt(to.slice(digit, digit + 2), 16);
    // Written this way, rounding up can't exceed 255.
    mix += Math.ceil(b + (a - b) * weight)
      .toString(16)
      .padStart(2, '0');
  }
  return mix;
}

/**
 * Gives white if it is readable on the background, otherwise the more readable of white and dark. Transparent
 * backgrounds count as opaque.
 */
const getTextColorForBackground = (background?: string | null) => getColorOn(background, READABLE);

/** The same for an icon without a text beside it. It needs less contrast, so it is white on more backgrounds. */
const getIconColorForBackground = (background?: string | null) => getColorOn(background, RECOGNISABLE);

function getColorOn(background: string | null | undefined, enough: number): string {
  if (!background) return COLORS.WHITE;
  const contrast = (text: string) => readability(new TinyColor(background).setAlpha(1), text);
  const white = contrast(COLORS.WHITE);
  return white >= enough || white > contrast(COLORS.DARK_TEXT) ? COLORS.WHITE : COLORS.DARK_TEXT;
}

function withAlpha(color: string, alpha: number): string {
  const { r, g, b } = new TinyColor(color).toRgb();
  return `rgba(${r}, ${g}, ${b}, ${alpha})`;
}

/** Functions that take a colour as text (hex, rgb or rgba) and give a new one. */
export const styleUtils = {
  darken,
  lighten,
  desaturate,
  getGradientColor,
  getTextColorForBackground,
  getIconColorForBackground,
  withAlpha,
};

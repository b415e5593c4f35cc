/*
 * Checks the colour helpers against exact strings and holds the app's palette to contrast limits.
 * The contrast tests measure with `readability` from tinycolor, the function that the helpers use
 * to choose a text colour. Changing an entry in `COLORS` can therefore fail a test here although
 * no helper has changed.
 */
import { readability } from '@ctrl/tinycolor';
import { describe, expect, test } from 'vitest';
import { COLORS } from './colors';
import { READABLE, RECOGNISABLE, styleUtils } from './styleUtils';

describe('shifting a colour', () => {
  // The helpers run while this table is built, before the tests start, and the title shows the
  // result. White has a lightness of 100%, so the default 10 points give 90%, and 0.9 × 255 =
  // 229.5 rounds to 230, or e6. Black is already at 0 and stays there.
  test.each([
    [styleUtils.darken('#ffffff'), '#e6e6e6'],
    [styleUtils.darken('#2071B6', 10), '#18568b'],
    [styleUtils.darken('#000000'), '#000000'],
    [styleUtils.darken('#abc', 0), '#aabbcc'],
    [styleUtils.lighten('#FCEACD', 7), '#fef8ef'],
    [styleUtils.lighten('#ffffff'), '#ffffff'],
    [styleUtils.desaturate('#ff0000', 100), '#808080'],
    // The result keeps the notation and the opacity.
    [styleUtils.darken('rgba(255, 255, 255, 0.6)'), 'rgba(230, 230, 230, 0.6)'],
    [styleUtils.darken('rgb(255, 255, 255)'), 'rgb(230, 230, 230)'],
  ])('%s', (result, expected) => {
    expect(result).toBe(expected);
  });
});

test.each([
  ['#FF0000', '#0000FF', 0.5, '#800080'],
  ['#FFFFFF', '#000000', 0.1, '#1a1a1a'],
  ['#26ADE4', '#000000', 1, '#26ade4'],
  ['#000000', '#26ADE4', 0, '#26ade4'],
  ['#ffffff', '#ffffff', 0.7, '#ffffff'],
])('mixes %s and %s at %d', (first, second, weight, mix) => {
  // At weight 0.1, white over black gives 0 + 255 × 0.1 = 25.5 per channel, rounded up to 26, or
  // 1a. Two equal colours have a difference of 0, so the weight has no effect.
  expect(styleUtils.getGradientColor(first, second, weight)).toBe(mix);
});

test.each([
  ...(['PRIMARY', 'SUCCESS', 'ERROR', 'SELF', 'DISPUTED', 'GOLD', 'BRACKET_1', 'BRACKET_2'] as const),
  ...(['BRACKET_3', 'BRACKET_4', 'BRACKET_5', 'BRACKET_6', 'UNPLAYED', 'DIAMOND', 'REPETITION'] as const),
  ...(['DARK_BUTTON', 'DARK_OVERLAY', 'ONLINE', 'ONLINE_ACTION', 'WELCOME_BUTTON_GHOST'] as const),
])('texts and icons on %s can be read', (fill) => {
  // The helper falls back to the better of white and dark even if neither reaches the limit, so
  // this really tests the fill colour.
  const text = styleUtils.getTextColorForBackground(COLORS[fill]);
  expect(readability(COLORS[fill], text)).toBeGreaterThanOrEqual(READABLE);
  const icon = styleUtils.getIconColorForBackground(COLORS[fill]);
  expect(readability(COLORS[fill], icon)).toBeGreaterThanOrEqual(RECOGNISABLE);
});

test.each([
  ['QUIET_TEXT', 'WHITE'],
  ['QUIET_TEXT', 'BACKGROUND'],
  ['QUIET_TEXT', 'LIGHT_GREY_BACKGROUND'],
  ['SUBTITLE_TEXT', 'WHITE'],
  ['SUBTITLE_TEXT_LIGHT', 'DARK_OVERLAY'],
  ['PRIMARY', 'DARK_OVERLAY'],
  ['ONLINE', 'WHITE'],
  ['ORANGE_DARK', 'ORANGE_TINT'],
  ['ONLINE_LABEL_YOUR_TURN', 'ONLINE_TINT_YOUR_TURN'],
  ['ONLINE_META_YOUR_TURN', 'ONLINE_TINT_YOUR_TURN'],
  ['ONLINE_LABEL_WAITING', 'ONLINE_TINT_WAITING'],
  ['ONLINE_META', 'ONLINE_TINT_WAITING'],
] as const)('%s can be read on %s', (text, background) => {
  expect(readability(COLORS[text], COLORS[background])).toBeGreaterThanOrEqual(READABLE);
});

test('texts are white where that can be read, and without a background', () => {
  const { ERROR, YELLOW, DIMMED_WHITE, DARK_TEXT, WHITE } = COLORS;
  // `map` also passes the index, which the helper ignores because it takes one parameter.
  const texts = [ERROR, undefined, YELLOW, DIMMED_WHITE].map(styleUtils.getTextColorForBackground);
  expect(texts).toEqual([WHITE, WHITE, DARK_TEXT, DARK_TEXT]);
  expect(styleUtils.getIconColorForBackground(COLORS.ORANGE)).toBe(WHITE);
});

test('sets the alpha of any notation', () => {
  expect(styleUtils.withAlpha('#26ADE4', 0.125)).toBe('rgba(38, 173, 228, 0.125)');
  // The old opacity of 0.5 is dropped, not multiplied, and the notation stays rgba even at 1.
  expect(styleUtils.withAlpha('rgba(8,14,26,0.5)', 1)).toBe('rgba(8, 14, 26, 1)');
});

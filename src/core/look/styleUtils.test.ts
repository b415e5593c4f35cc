import { describe, expect, test } from 'vitest';
import { COLORS } from './colors';
import { styleUtils } from './styleUtils';

describe('shifting a colour', () => {
  test.each([
    [styleUtils.darken('#ffffff'), '#e6e6e6'],
    [styleUtils.darken('#2071B6', 10), '#18568b'],
    [styleUtils.darken('#000000'), '#000000'],
    [styleUtils.darken('#abc', 0), '#aabbcc'],
    [styleUtils.lighten('#FCEACD', 7), '#fef8ef'],
    [styleUtils.lighten('#ffffff'), '#ffffff'],
    [styleUtils.desaturate('#ff0000', 100), '#808080'],
    // The notation and the alpha stay.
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
  expect(styleUtils.getGradientColor(first, second, weight)).toBe(mix);
});

test('writes dark text on bright backgrounds only', () => {
  const { YELLOW, BRACKET_3, LIGHT_GREY, DIMMED_WHITE, PRIMARY, BRACKET_2, UNPLAYED } = COLORS;
  for (const bright of [YELLOW, BRACKET_3, LIGHT_GREY, DIMMED_WHITE]) {
    expect(styleUtils.getTextColorForBackground(bright)).toBe(COLORS.DARK_TEXT);
  }
  for (const dark of [PRIMARY, BRACKET_2, UNPLAYED, '#b4b4b4', undefined]) {
    expect(styleUtils.getTextColorForBackground(dark)).toBe(COLORS.WHITE);
  }
});

test('sets the alpha of any notation', () => {
  expect(styleUtils.withAlpha('#26ADE4', 0.125)).toBe('rgba(38, 173, 228, 0.125)');
  expect(styleUtils.withAlpha('rgba(8,14,26,0.5)', 1)).toBe('rgba(8, 14, 26, 1)');
});

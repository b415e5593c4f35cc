import { expect, test } from 'vitest';
import { GameType, Orientation } from '@/core/enumerations';
import {
  getBottomCardClearance,
  getFloatingCardMargin,
  getGameZoomPadding,
  getOptionsCardClearance,
  getOptionsCardMinHeight,
} from './cardLayout';

const { PORTRAIT, LANDSCAPE } = Orientation;
const insets = (bottom: number) => ({ top: 0, right: 0, bottom, left: 0 });

test.each([
  { bottom: 34, orientation: PORTRAIT, margin: 40, location: 94, options: 148, height: 102 },
  { bottom: 0, orientation: PORTRAIT, margin: 6, location: 60, options: 114, height: 102 },
  { bottom: 21, orientation: LANDSCAPE, margin: 10, location: 64, options: 70, height: 54 },
])(
  'cards over $bottom points in $orientation',
  ({ bottom, orientation, margin, location, options, height }) => {
    expect(getFloatingCardMargin(insets(bottom), orientation)).toBe(margin);
    expect(getBottomCardClearance(insets(bottom), orientation)).toBe(location);
    expect(getOptionsCardClearance(insets(bottom), orientation)).toBe(options);
    expect(getOptionsCardMinHeight(orientation)).toBe(height);
  },
);

test('a game keeps its map clear of column, buttons and card', () => {
  expect(getGameZoomPadding(insets(0), PORTRAIT, GameType.MAP)).toEqual({
    paddingTop: 186,
    paddingRight: 28,
    paddingBottom: 74,
    paddingLeft: 28,
  });
  expect(getGameZoomPadding({ ...insets(0), left: 44 }, LANDSCAPE, GameType.OPTIONS)).toEqual({
    paddingTop: 46,
    paddingRight: 200,
    paddingBottom: 84,
    paddingLeft: 244,
  });
});

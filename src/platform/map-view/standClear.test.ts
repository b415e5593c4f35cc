import { expect, test } from 'vitest';
import { findCovering, standClear } from './standClear';

const VIEW = 400;
const at = (x: number, y: number, width = 100, height = 40) => ({ x, y, width, height });

test.each([
  ['far apart all stay', [at(100, 300), at(300, 310), at(100, 200)], ['0 0', '0 0', '0 0']],
  ['one right behind another rises', [at(200, 299), at(200, 300)], ['0 41', '0 0']],
  ['one a little aside slides farther', [at(140, 290), at(210, 300)], ['-36 0', '0 0']],
  ['a heap becomes a tower', [at(200, 300), at(200, 300), at(200, 300)], ['0 0', '0 42', '0 84']],
  [
    'behind a heap the first one stays',
    [{ ...at(200, 290), isFirst: true }, at(200, 300), at(200, 300)],
    ['0 0', '0 52', '0 94'],
  ],
  [
    'the first one makes way where the other would leave the view',
    [{ ...at(200, 60), isFirst: true }, at(200, 90)],
    ['0 12', '0 0'],
  ],
  ['too tall for the view it comes down', [at(200, 100, 100, 115)], ['0 -15']],
  ['at the edge a marker slides into the view', [at(20, 300), at(385, 200)], ['36 0', '-36 0']],
])('%s', (_, markers, shifts) => {
  expect(standClear(markers, VIEW).map(({ slide, lift }) => `${slide} ${lift}`)).toEqual(shifts);
});

test('a marker slides out from under a button', () => {
  const button = at(365, 330, 50, 50);
  expect(standClear([at(310, 300, 80)], VIEW, [button])).toEqual([{ slide: -13, lift: 0 }]);
  expect(standClear([at(200, 300)], VIEW, [button])).toEqual([{ slide: 0, lift: 0 }]);
});

test('markers that would cover an earlier one hide, and are in nobody’s way then', () => {
  const markers = [at(100, 300), at(190, 310), at(240, 310), at(100, 255), at(150, 270)];
  expect(findCovering(markers)).toEqual([false, true, false, false, true]);
});

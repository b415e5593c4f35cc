import { describe, expect, test } from 'vitest';
import { getRingArcs } from './ringArcs';

/** Writes each arc as "start+length", with a star when it is filled. The circle has a length of 100. */
const draw = (levels: number, current: number, progress: number) =>
  getRingArcs(100, levels, current, progress, 0.08).map(
    ({ start, length, filled }) => `${+start.toFixed(2)}+${+length.toFixed(2)}${filled ? '*' : ''}`,
  );

describe('a ring of levels', () => {
  test.each([
    ['half way through the third', 5, 3, 0.5, ['0+12*', '20+12*', '40+12', '40+6*', '60+12', '80+12']],
    ['nothing done', 2, 1, 0, ['0+42', '50+42']],
    ['all done', 2, 3, 0, ['0+42*', '50+42*']],
    ['one level', 1, 1, 0.5, ['0+92', '0+46*']],
    ['no level', 0, 1, 0.5, []],
  ])('%s', (_, levels, current, progress, arcs) => {
    expect(draw(levels, current, progress)).toEqual(arcs);
  });

  test('keeps its arcs apart however many there are', () => {
    const arcs = getRingArcs(100, 40, 41, 0, 0.08);
    expect(arcs).toHaveLength(40);
    arcs.forEach(({ start, length }, index) => {
      expect(length).toBeGreaterThan(0);
      expect(start + length).toBeLessThan(arcs[index + 1]?.start ?? 100);
    });
  });
});

/*
 * Checks route generation on a graph small enough to work out by hand: ten countries in a row, so
 * that a distance is the difference of two positions. The random source is replaced by fixed
 * numbers, which makes each drawn start and destination predictable.
 */
import { expect, test } from 'vitest';
import { buildGraph } from '@/data/worldGraph';
import { generateRoute, getEndpointPoolSize, getTargetParForLeg } from './borderHopRoute';

/** The countries a to j in a row, the best known first, and z without neighbours. */
const LINE = [...'abcdefghij'];
/**
 * After `slice(1)` the index is one behind, so b lists a, c lists b and so on. Each border is
 * given from one side only, yet routes run both ways.
 */
const graph = buildGraph({
  landBorders: Object.fromEntries(LINE.slice(1).map((id, i) => [id, [LINE[i]]])),
  seaLinks: [],
});
const countries = [...LINE, 'z'].map((uuid, i) => ({ uuid, influence: 100 - i }));

/**
 * Writes a leg as start, destination and par, such as "ag6"; null passes through.
 */
const route = (options: Partial<Parameters<typeof generateRoute>[0]>) => {
  const leg = generateRoute({ graph, countries, targetPar: 4, random: () => 0, ...options });
  return leg && `${leg.startId}${leg.destinationId}${leg.par}`;
};

test('legs grow by a hop after every second one, and endpoints may be less known', () => {
  expect([1, 2, 3, 4, 5, 9, 30].map(getTargetParForLeg)).toEqual([4, 4, 5, 5, 6, 8, 8]);
  expect([3, 4, 6, 7].map((par) => getEndpointPoolSize(par, 200))).toEqual([60, 120, 120, 200]);
  expect(getEndpointPoolSize(4, 50)).toBe(50);
});

test.each<[string, Parameters<typeof route>[0], string | null]>([
  ['exactly the target', { targetPar: 6 }, 'ag6'],
  ['the nearest to it', { targetPar: 8, fixedStartId: 'd' }, 'dj6'],
  ['one hop less or more alike', { targetPar: 5, excludeIds: new Set(['f']), random: () => 0.9 }, 'je5'],
  ['one hop more', { targetPar: 5, fixedStartId: 'a', excludeIds: new Set(['f', 'e']) }, 'ag6'],
  ['never nearer than four', { fixedStartId: 'e' }, 'ea4'],
  ['never an excluded one', { fixedStartId: 'd', excludeIds: new Set(['h', 'i', 'j']) }, null],
  ['never by way of other countries', { countries: countries.filter(({ uuid }) => uuid !== 'c') }, null],
  ['from no country that takes no part', { fixedStartId: 'x' }, null],
  ['from none without neighbours', { fixedStartId: 'z' }, null],
])('leads to %s', (_, options, expected) => {
  expect(route(options)).toBe(expected);
});

// 0.45 of seven picks index 3, d, whose farthest country is 3 hops away. That failure uses up a
// single draw. The next one, 0, picks a, and e is its only country at exactly 4.
test('another start is drawn when the first leads nowhere', () => {
  const draws = [0.45, 0, 0.45, 0, 0];
  // In the middle of seven countries none is far away.
  const seven = countries.slice(0, 7);
  expect(route({ countries: seven, random: () => draws.shift() ?? 0 })).toBe('ae4');
});

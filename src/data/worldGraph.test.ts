import { expect, test } from 'vitest';
import {
  buildGraph,
  getComponents,
  getNeighbors,
  graphDistance,
  isBorderGraphUsable,
  isSeaLink,
  seaLinkKey,
  unclaimedNeighbors,
  validateGraphJson,
  type WorldGraphData,
} from './worldGraph';

/** spain – france – germany, france ~ britain – ireland, and japan by itself. */
const DATA: WorldGraphData = {
  landBorders: { france: ['spain', 'germany'], ireland: ['britain'], japan: [] },
  seaLinks: [['france', 'britain']],
};
const graph = buildGraph(DATA);

test('land and sea lead both ways', () => {
  expect([...getNeighbors(graph, 'france')]).toEqual(['spain', 'germany', 'britain']);
  expect([...getNeighbors(graph, 'britain')]).toEqual(['ireland', 'france']);
  expect(unclaimedNeighbors(graph, 'france', ['spain', 'ireland'])).toEqual(['germany', 'britain']);
  expect([isSeaLink(graph, 'britain', 'france'), isSeaLink(graph, 'france', 'spain')]).toEqual([true, false]);
  expect(seaLinkKey('b', 'a')).toBe('a|b');
});

test.each([
  ['spain', 'ireland', 3],
  ['spain', 'spain', 0],
  ['spain', 'japan', null],
  ['nowhere', 'nowhere', 0],
])('from %s to %s', (from, to, hops) => {
  expect(graphDistance(graph, from, to)).toBe(hops);
});

test('groups that reach each other', () => {
  const apart = buildGraph({ ...DATA, seaLinks: [] });
  expect(getComponents(apart).map((ids) => [...ids])).toEqual([
    ['france', 'spain', 'germany'],
    ['ireland', 'britain'],
  ]);
});

test.each<[string, Partial<WorldGraphData>, string[]]>([
  ['nothing', {}, []],
  [
    'a border under both countries',
    { landBorders: { a: ['b'], b: ['a'] } },
    ['edge a|b stored in both directions or duplicated'],
  ],
  [
    'a crossing where a border is',
    { seaLinks: [['spain', 'france']] },
    ['sea link france|spain duplicates a land border or another sea link'],
  ],
  [
    'neighbours of themselves',
    { landBorders: { a: ['a', 'a'] }, seaLinks: [['b', 'b']] },
    ['self-edge on a', 'self-edge on a', 'self-edge sea link on b'],
  ],
])('finds %s', (_, change, messages) => {
  const data = { ...DATA, ...change };
  expect(validateGraphJson(data)).toEqual(messages);
  expect(isBorderGraphUsable(data)).toBe(messages.length === 0);
});

test('data without borders, or of another form, is of no use', () => {
  expect(isBorderGraphUsable({ landBorders: {}, seaLinks: [] })).toBe(false);
  expect(isBorderGraphUsable(JSON.parse('{"landBorders":{"a":["b"]}}'))).toBe(false);
});

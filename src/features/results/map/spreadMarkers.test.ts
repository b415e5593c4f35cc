import { expect, test } from 'vitest';
import { type StandingMarker, spreadMarkers } from './spreadMarkers';

const at = (x: number, y: number, width = 64): StandingMarker => ({ x, y, width, height: 30 });

test.each<[string, StandingMarker[], number[]]>([
  ['markers with room stay as they are', [at(100, 100), at(100, 131), at(170, 100)], [0, 0, 0]],
  ['one on top of the other: both give way', [at(100, 100), at(100, 105)], [-20, 20]],
  ['neighbours move apart only as far as they must', [at(100, 100), at(155, 100)], [-10, 0]],
  ['none is cut at the edge', [at(30, 100), at(395, 200)], [10, -20]],
  ['a narrow one has no room to move', [at(100, 100, 20), at(100, 100, 20)], [0, 0]],
])('%s', (_, markers, shifts) => {
  expect(spreadMarkers(markers, 400)).toEqual(shifts);
});

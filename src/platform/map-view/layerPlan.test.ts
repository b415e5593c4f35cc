import { expect, test } from 'vitest';
import { type DeclaredLayer, isPutOut, matchLayers, planLayers } from './layerPlan';
import type { StyleLayer } from './styleDocument';

const fill = (id: string, filter?: unknown): StyleLayer => ({
  id,
  type: 'fill',
  source: 'countries',
  'source-layer': 'countries',
  filter,
  paint: { 'fill-color': 'red' },
});

test('gives a layer of the style the declared filter only, and puts others on top in their order', () => {
  const style = [fill('sea'), fill('right', ['==', 'id', 'none']), fill('land')];
  const plan = planLayers(style, [
    { id: 'fog', type: 'fill', source: 'countries', sourceLayer: 'countries', filter: ['has', 'code'] },
    { id: 'right', type: 'fill', source: 'countries', filter: ['==', 'code', 'PER'], paint: {} },
    { id: 'arcs', type: 'line', source: 'links', paint: { 'line-width': 2 } },
  ]);
  expect(plan.map(({ id }) => id)).toEqual(['sea', 'right', 'land', 'fog', 'arcs']);
  expect(plan[1]).toEqual(fill('right', ['==', 'code', 'PER']));
  expect(plan[4]).toEqual({
    id: 'arcs',
    type: 'line',
    source: 'links',
    paint: { 'line-width': 2 },
    layout: {},
  });
});

test('takes a layer that matches nothing with its first areas, and keeps it in its place from then on', () => {
  const nothing = ['==', 'id', 'impossiblevalue'];
  const [peru, chile] = ['PER', 'CHL'].map((code) => ['==', 'code', code]);
  const style = [fill('sea'), fill('chosen', nothing), fill('right', nothing), fill('names')];
  let drawn: StyleLayer[] = [];
  const light = (areas: Record<string, unknown>) => {
    const declared = Object.entries(areas).map(([id, filter]) => ({
      id,
      type: 'fill',
      source: 'countries',
      filter,
    }));
    drawn = planLayers(
      style,
      declared as DeclaredLayer[],
      drawn.map((layer) => ({ mapId: layer.id, layer })),
    );
    return drawn.map((layer) => (isPutOut(layer) ? `(${layer.id})` : layer.id)).join(' ');
  };
  expect(light({})).toBe('sea names');
  expect(light({ chosen: nothing, right: peru })).toBe('sea right names');
  expect(light({})).toBe('sea (right) names');
  expect(light({ chosen: chile })).toBe('sea chosen (right) names');
  // The area changes its colour. The old colour stays until the new one is drawn.
  expect(light({ right: chile })).toBe('sea chosen right names');
  expect(drawn[1].filter).toEqual(nothing);
  expect(drawn[2]).toEqual(fill('right', chile));
});

test('goes on with drawn layers that keep their id, or else draw the same', () => {
  const drawn = [fill('base'), fill('a1', 1), fill('a2', 2), fill('a3', 2)];
  const wanted = [fill('b3', 2), fill('base', 5), fill('b1', 1), fill('b2', 2), fill('b4', 2), fill('a1', 7)];
  const match = matchLayers(
    drawn.map((layer) => ({ mapId: layer.id, layer })),
    wanted,
  );
  expect(match.map(({ mapId, layer }) => `${layer.id} on ${mapId}`)).toEqual([
    'b3 on a2',
    'base on base',
    'b1 on b1',
    'b2 on a3',
    'b4 on b4',
    'a1 on a1',
  ]);
});

test('makes a layer anew, under a free id, when its data comes from elsewhere', () => {
  const drawn = [{ mapId: 'right', layer: fill('right') }];
  const [match] = matchLayers(drawn, [{ ...fill('right'), 'source-layer': 'other' }]);
  expect(match.mapId).toBe('right 2');
});

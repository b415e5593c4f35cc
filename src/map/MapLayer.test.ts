import { expect, test } from 'vitest';
import { MapSettings } from '@/core/settings/MapSettings';
import { MapLayer } from './MapLayer';

test('a layer is written in the order and the words of the style format', () => {
  const layer = MapLayer.getStateOutlines('#ffffff', 0.3, ['==', 'adm0_a3', 'DEU']);
  layer.id = 'id';
  expect(JSON.stringify(layer)).toBe(
    '{"id":"id","type":"line","paint":{"line-color":"#ffffff","line-width":1.2,"line-opacity":0.3,' +
      '"line-dasharray":[2,2]},"source":"states","source-layer":"states_borders","layout":{"visibility":"visible"},' +
      '"filter":["==","adm0_a3","DEU"],"minzoom":2,"maxzoom":22}',
  );
});

test('several filters are joined by "all" unless the layer says otherwise', () => {
  const layer = new MapLayer();
  layer.filters = null;
  expect(layer.toJSON()).not.toHaveProperty('filter');
  layer.filters = [['==', 'a', 1]];
  expect(layer.toJSON()).toMatchObject({ 'filter-type': 'all', filter: ['all', ['==', 'a', 1]] });

  expect(MapLayer.getCountryFill('#fff', 1, []).filter).toEqual(['all']);
  expect(MapLayer.getCountryFill('#fff', 1, null, 'any').toJSON()).not.toHaveProperty('filter-type');
});

test('a border is drawn for the countries on both of its sides, and dashed where no law knows it', () => {
  const [border, control] = MapLayer.getCountryOutlines('#fff', 1, [['==', 'ADM0_A3', 'CYP']]);
  const ofCyprus = ['any', ['==', 'ADM0_A3', 'CYP'], ['==', 'ADM0_A3_2', 'CYP']];
  expect(border.filter).toEqual(['all', ['!has', 'CONTROL'], ofCyprus]);
  expect(control.filter).toEqual(['all', ['has', 'CONTROL'], ofCyprus]);
  expect([border, control].map(({ paint }) => Boolean(paint?.lineDasharray))).toEqual([false, true]);
});

test('the first two places of a palette share a colour, and each turn is darker', () => {
  const theme = MapSettings.getMapTheme();
  theme.settings.showHillshade = false;
  const states = [0, 1, 2, 13, 14].map((place) => [`state ${place}`, place] as const);
  const color = MapLayer.getColoredStateFill('postal', states, theme)?.paint?.fillColor;
  expect(color).toEqual([
    'match',
    ['get', 'postal'],
    ...['state 0', '#F7977A', 'state 1', '#F7977A', 'state 2', '#F9AD81'],
    ...['state 13', '#A187BE', 'state 14', '#f68f70'],
    'transparent',
  ]);
});

import { readdirSync, readFileSync, statSync } from 'node:fs';
import { describe, expect, test } from 'vitest';
import { CategoryTypes } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { buildGraph, getComponents, validateGraphJson } from '@/data/worldGraph';
import graph from '@/data/worldGraphData.json';
import { generateRoute } from '@/features/borderHop/borderHopRoute';
import { readZip } from '@/platform/files/zipArchive';
import { areasOfCodes } from '@/quiz/map/countryAreas';
import {
  categories,
  isInside,
  locations,
  type Ring,
  readProperties,
  readShapes,
  type Shape,
  shapesAt,
  tilesOf,
  toTile,
} from './world';

const countryShapes = readProperties('countries', 'countries', 5);

describe('areas and the shapes on the map find each other', () => {
  /** Land that no question asks for, because it is uninhabited or claimed by several countries. */
  const NOBODYS = ['ATA', 'ATC', 'ATF', 'CLP', 'CSI', 'HMD', 'IOA', 'IOT', 'PGA', 'SGS', 'UMI'];
  const areas = categories.filter((category) => category.isBoundaryCategory);
  const shapesOf = (category: (typeof categories)[number]) => {
    const { categoryType, mapType, customType } = category;
    const source = MapConstants.getSourceForCategoryType(categoryType) ?? '';
    const layer = MapConstants.getCustomLayerForCustomType(customType ?? '') ?? source;
    const shapes = readProperties(source, layer, source === 'countries' || source === 'marine' ? 5 : 6);
    if (categoryType !== CategoryTypes.STATES) return shapes;
    return shapes.filter(({ adm0_a3 }) => adm0_a3 === MapConstants.getADM0_A3ForMapType(mapType));
  };

  test.each(areas.map((category) => [category.title_en, category] as const))('%s', (_title, category) => {
    const found = new Set(
      shapesOf(category).map((properties) => category.getLocationByFeature({ properties })),
    );
    const lost = category.locations.filter((location) => !found.has(location));
    expect(lost.map(({ title_en }) => title_en)).toEqual([]);
  });

  test('every shape of a country has its location', () => {
    const world = categories.find(({ title_en }) => title_en === 'Countries of the World');
    const lost = countryShapes.filter((properties) => !world?.getLocationByFeature({ properties }));
    expect(lost.map(({ ADM0_A3 }) => ADM0_A3).sort()).toEqual(NOBODYS);
  });
});

test.each([0, 1, 2, 3, 4, 5])('every country can be seen and tapped at zoom level %i', (zoom) => {
  const sizes = new Map<string, number>();
  for (const address of tilesOf('countries', zoom)) {
    for (const { properties, rings } of readShapes('countries', address)) {
      const size = Math.max(...rings.map((ring) => Math.sqrt(span(ring, 'x') * span(ring, 'y'))));
      for (const code of [`${properties.ADM0_A3}`, `${properties.GU_A3}`]) {
        sizes.set(code, Math.max(size, sizes.get(code) ?? 0));
      }
    }
  }
  const lost = locations.filter(
    ({ locationType, adm0_a3, gu_a3 }) =>
      locationType === 'country' && (sizes.get(gu_a3 || adm0_a3 || '') ?? 0) < POINT,
  );
  expect(lost.map(({ title_en }) => title_en)).toEqual([]);
});

/** Tile units for each point on the screen. */
const POINT = 8;

test('each area has a code of its own, by which games colour it', () => {
  const codes = countryShapes.map(({ GU_A3 }) => `${GU_A3}`);
  expect(codes.length).toBe(new Set(codes).size);
  expect(areasOfCodes([...new Set(countryShapes.map(({ ADM0_A3 }) => `${ADM0_A3}`))]).sort()).toEqual(
    codes.sort(),
  );
});

test('islets stay on the map', () => {
  // Islets far away from the main islands of Fiji, Kiribati and the Maldives.
  const islets = [
    { at: [-18.2, -178.8], code: 'FJI' },
    { at: [1.87, -157.4], code: 'KIR' },
    { at: [-0.65, 73.1], code: 'MDV' },
  ];
  for (const zoom of [2, 3, 4, 5]) {
    for (const { at, code } of islets) {
      const { address, point } = toTile(at[0], at[1], zoom);
      const near = readShapes('countries', address).filter(({ rings }) =>
        rings.some((ring) => ring.some(({ x, y }) => Math.hypot(x - point.x, y - point.y) < 10 * POINT)),
      );
      expect(
        near.map(({ properties }) => properties.ADM0_A3),
        `${code} at ${zoom}`,
      ).toContain(code);
    }
  }
});

test('no two neighbours look alike on the coloured map', () => {
  const colours = new Map(
    countryShapes.map((shape) => [`${shape.ADM0_A3} ${shape.GU_A3}`, Number(shape.MAPCOLOR13)]),
  );
  const byId = new Map(locations.map((location) => [location.uuid, location]));
  const colourOf = (id: string) => {
    const country = byId.get(id);
    const colour = colours.get(`${country?.adm0_a3} ${country?.gu_a3 ?? country?.adm0_a3}`) ?? 0;
    return toLab(MapConstants.COLORED_MAP_COLORS[colour - 1]);
  };
  const alike = Object.entries(graph.landBorders).flatMap(([id, others]) =>
    others
      .filter((other) => Math.hypot(...colourOf(id).map((value, i) => value - colourOf(other)[i])) < ALIKE)
      .map((other) => `${byId.get(id)?.title_en}, ${byId.get(other)?.title_en}`),
  );
  expect(alike).toEqual([]);
});

/** Two colours with a smaller distance are hard to tell apart. */
const ALIKE = 20;

/** Converts a colour to a space in which equal distances look equal. */
function toLab(colour: string): number[] {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const value = Number.parseInt(colour.slice(at, at + 2), 16) / 255;
    return value > 0.04045 ? ((value + 0.055) / 1.055) ** 2.4 : value / 12.92;
  });
  const [x, y, z] = [
    (0.4124 * red + 0.3576 * green + 0.1805 * blue) / 0.9505,
    0.2126 * red + 0.7152 * green + 0.0722 * blue,
    (0.0193 * red + 0.1192 * green + 0.9505 * blue) / 1.089,
  ].map(Math.cbrt);
  return [116 * y - 16, 500 * (x - y), 200 * (y - z)];
}

test('the marker of a country lies on its land', () => {
  const astray = locations.filter(({ locationType, lat, lng, adm0_a3 }) => {
    const hits = locationType === 'country' ? shapesAt('countries', lat ?? 0, lng ?? 0, 5) : [];
    return locationType === 'country' && !hits.some(({ properties }) => properties.ADM0_A3 === adm0_a3);
  });
  expect(astray.map(({ title_en }) => title_en)).toEqual([]);
});

test('no shape runs around the world', () => {
  const wide = readShapes('countries', '0/0/0').filter(({ properties, rings }) =>
    rings.some((ring) => properties.ADM0_A3 !== 'ATA' && span(ring, 'x') > 4096 / 2),
  );
  expect(wide.map(({ properties }) => properties.ADM0_A3)).toEqual([]);
});

const span = (ring: Ring, axis: 'x' | 'y') => {
  const values = ring.map((point) => point[axis]);
  return Math.max(...values) - Math.min(...values);
};

test('countries leave neither slivers nor gaps between them', () => {
  const faults = tilesOf('countries', 5).filter((address) => {
    const shapes = readShapes('countries', address);
    return shapes.length > 1 && doubleBorder(shapes) > 60;
  });
  expect(faults).toEqual([]);
});

interface Edge {
  owner: number;
  from: Ring[number];
  to: Ring[number];
}

/**
 * The length, in tile units, over which two countries run side by side without sharing their border. An edge that they
 * share occurs in both, in opposite directions. The remaining edges are coasts, which never run this close to each
 * other.
 */
function doubleBorder(shapes: Shape[]): number {
  const edges = new Map<string, Edge>();
  const key = (a: Ring[number], b: Ring[number]) => `${a.x},${a.y} ${b.x},${b.y}`;
  shapes.forEach(({ rings }, owner) => {
    for (const ring of rings) {
      for (let i = 1; i < ring.length; i++) {
        const [from, to] = [ring[i - 1], ring[i]];
        if (!edges.delete(key(to, from))) edges.set(key(from, to), { owner, from, to });
      }
    }
  });
  // The countries with a coast in each cell, so that only near points are compared.
  const cells = new Map<string, Set<number>>();
  const cell = (value: number) => Math.floor(value / NEAR);
  const points = [...edges.values()].flatMap(({ owner, from, to }) => {
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y));
    return Array.from({ length: steps }, (_, i) => ({
      owner,
      x: from.x + ((to.x - from.x) * (i + 0.5)) / steps,
      y: from.y + ((to.y - from.y) * (i + 0.5)) / steps,
    }));
  });
  const visible = points.filter(({ x, y }) => Math.min(x, y) > 0 && Math.max(x, y) < 4096);
  for (const { owner, x, y } of visible) {
    const name = `${cell(x)} ${cell(y)}`;
    cells.set(name, (cells.get(name) ?? new Set()).add(owner));
  }
  return [...cells.values()].filter((owners) => owners.size > 1).length * NEAR;
}

/** The width of a cell in tile units, half a point on the screen. */
const NEAR = 4;

test('places lie in their country', () => {
  const exceptions: Record<string, number> = JSON.parse(
    readFileSync(new URL('../authored/outline-exceptions.json', import.meta.url), 'utf8'),
  );
  const away = locations.filter((location) => {
    const country = location.countryLocation;
    return country && !isOnLand(location, country);
  });
  expect(away.length, away.map(({ title_en }) => title_en).join(', ')).toBeLessThanOrEqual(
    Object.keys(exceptions).length,
  );
});

/** How far places may lie off the simplified coast, in tile units, such as piers, bridges and islets. */
const REACH = [0, 6, 12, 18, 24];

function isOnLand({ lat, lng }: QVStaticLocation, country: QVStaticLocation) {
  const { address, point } = toTile(lat ?? 0, lng ?? 0, 5);
  const own = readShapes('countries', address).filter(
    ({ properties }) => properties.ADM0_A3 === country.adm0_a3,
  );
  const around = REACH.flatMap((reach) =>
    [0, 1, 2, 3, 4, 5, 6, 7].map((i) => ({
      x: point.x + reach * Math.cos((i * Math.PI) / 4),
      y: point.y + reach * Math.sin((i * Math.PI) / 4),
    })),
  );
  return own.some(({ rings }) => around.some((each) => isInside(each, rings)));
}

test('hops lead from every country to every other', () => {
  expect(validateGraphJson(graph)).toEqual([]);
  const [reached, ...apart] = getComponents(buildGraph(graph));
  expect(apart).toEqual([]);
  const countries = locations.filter(
    (place) => place.locationType === 'country' && !place.dependent && !place.disputed,
  );
  expect(countries.filter(({ uuid }) => !reached.has(uuid)).map(({ title_en }) => title_en)).toEqual([]);
  expect([...reached].filter((id) => !locations.some(({ uuid }) => uuid === id))).toEqual([]);
});

test('from every country a journey across borders leads on', () => {
  const world = buildGraph(graph);
  const countries = locations
    .filter(({ uuid }) => world.neighbors.has(uuid))
    .map(({ uuid, influence_score }) => ({ uuid, influence: influence_score }));
  const ends = countries.filter(
    ({ uuid }) => !generateRoute({ graph: world, countries, targetPar: 4, fixedStartId: uuid }),
  );
  expect(ends).toEqual([]);
});

test('archives hold one zoom level after the other, so that maps show them as they come', () => {
  const folder = new URL('../../packaged/mapdata/', import.meta.url);
  for (const name of readdirSync(folder)) {
    const files = readZip(new Uint8Array(readFileSync(new URL(name, folder))).buffer);
    const places = files.toSorted((a, b) => a.bytes.byteOffset - b.bytes.byteOffset);
    const zooms = places.map((file) => Number.parseInt(file.name, 10));
    expect(zooms, name).toEqual(zooms.toSorted((a, b) => a - b));
  }
});

test('the world data fits into 20 MB', () => {
  const folder = new URL('../../packaged/', import.meta.url);
  const files = ['mapdata', 'flags'].flatMap((name) =>
    readdirSync(new URL(name, folder)).map((file) => `${name}/${file}`),
  );
  const sizes = [...files, 'StaticData', 'StaticOutlines'].map(
    (file) => statSync(new URL(file, folder)).size,
  );
  expect(sizes.reduce((sum, size) => sum + size, 0) / 1e6).toBeLessThan(20);
});

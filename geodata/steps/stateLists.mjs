import { neighbors } from 'topojson-client';
import { colourAreas } from '../lib/colours.mjs';
import { readJson, work, writeCodeTable } from '../lib/files.mjs';
import { polygonsOf } from '../lib/geometry.mjs';

// Maps whose states are identified by "adm1_code". The extra ids belong to slivers of land in earlier map data; they
// keep the colours of the states after them from moving.
const MAPS = {
  germany: { country: 'DEU' },
  france: { country: 'FRA' },
  england: { country: 'GBR', first: 'GBR-2105' },
  italy_provinces: { country: 'ITA' },
  spain: { country: 'ESP' },
  canada: { country: 'CAN' },
  russia: { country: 'RUS' },
  switzerland: { country: 'CHE' },
  netherlands: { country: 'NLD' },
  australia: { country: 'AUS' },
  turkey: { country: 'TUR', also: ['TUR+99?'] },
  brazil: { country: 'BRA' },
  china: { country: 'CHN' },
  ukraine: { country: 'UKR', also: ['UKR-283', 'UKR-5482'] },
  japan_prefectures: { country: 'JPN', also: ['JPN+99?'] },
  portugal: { country: 'PRT' },
  india: { country: 'IND', also: ['IND+99?'] },
  thailand: { country: 'THA', also: ['THA+99?'] },
  vietnam: { country: 'VNM', also: ['VNM+99?'] },
  sweden: { country: 'SWE' },
  finland: { country: 'FIN' },
  newzealand: { country: 'NZL' },
  denmark: { country: 'DNK' },
};
const STRAIT = 0.2; // degrees
const CARIBBEAN = new Set(['NLD-5147', 'NLD-5148', 'NLD-5149']);

/** Maps whose states the app lists itself, by country and the property that identifies a state. */
const LISTED = {
  austria: ['AUT', 'postal'],
  italy: ['ITA', 'region_cod'],
  japan: ['JPN', 'region_cod'],
  mexico: ['MEX', 'postal'],
  uk: ['GBR', 'region'],
  usa: ['USA', 'postal'],
};

/** Writes src/core/geo/stateLists.json: the states of each map in their order, with their colours in the palette. */
export default function writeStateLists() {
  const shapes = readJson(work, 'borders.json').objects.states.geometries;
  const touching = neighbors(shapes);
  const { features: outlines } = readJson(work, 'states-6.json');
  const colours = (country, field) => colourStates(shapes, touching, country, field, outlines);
  const lists = Object.entries(MAPS).map(([map, { country, first, also = [] }]) => {
    const codes = shapes
      .map(({ properties }) => properties)
      .filter((p) => p.adm0_a3 === country && p.gu_a3 === country && (country !== 'GBR' || p.eng_regions))
      .map((p) => p.adm1_code)
      .filter((code) => (!/\?/.test(code) || code === 'PFA+00?') && !CARIBBEAN.has(code));
    const sorted = [...codes, ...also].sort();
    const own = colours(country, 'adm1_code');
    const ordered = first ? [first, ...sorted.filter((code) => code !== first)] : sorted;
    return [map, Object.fromEntries(ordered.map((code) => [code, own.get(code) ?? 1]))];
  });
  for (const [map, states] of lists) {
    const codes = Object.keys(states);
    console.log(`  ${map} ${codes.length}, ${codes[0]} to ${codes.at(-1)}`);
  }
  const listed = Object.entries(LISTED).map(([map, [country, field]]) => [
    map,
    Object.fromEntries([...colours(country, field)].filter(([code]) => code)),
  ]);
  writeCodeTable('core/geo/stateLists.json', Object.fromEntries([...lists, ...listed]));
}

/** Pairs of states on different islands with coasts so close that they would look like one state in the same colour. */
function acrossStraits(outlines, field, codes, around) {
  const islands = new Array(codes.length);
  const spread = (i, island) => {
    if (islands[i] !== undefined) return;
    islands[i] = island;
    for (const j of around[i]) spread(j, island);
  };
  for (const i of codes.keys()) spread(i, i);
  const cells = new Map();
  for (const { geometry, properties } of outlines) {
    const state = codes.indexOf(properties[field] ?? '');
    for (const [lng, lat] of polygonsOf(geometry).flat(2)) {
      const cell = `${Math.floor(lng / STRAIT)} ${Math.floor(lat / STRAIT)}`;
      cells.set(cell, (cells.get(cell) ?? new Set()).add(state));
    }
  }
  const pairs = new Map();
  for (const [cell, states] of cells) {
    const [x, y] = cell.split(' ').map(Number);
    const near = [-1, 0, 1].flatMap((dx) =>
      [-1, 0, 1].flatMap((dy) => [...(cells.get(`${x + dx} ${y + dy}`) ?? [])]),
    );
    for (const a of states) {
      for (const b of near) if (a < b && islands[a] !== islands[b]) pairs.set(`${a} ${b}`, [a, b]);
    }
  }
  return pairs.values();
}

/** Colours of a country's states, or of the regions that several of them share, by their code. */
function colourStates(shapes, touching, country, field, outlines) {
  const codeOf = (i) => shapes[i].properties[field] ?? '';
  const own = [...shapes.keys()].filter((i) => shapes[i].properties.adm0_a3 === country);
  const codes = [...new Set(own.map(codeOf))];
  const around = codes.map((code) => {
    const beside = own.filter((i) => codeOf(i) === code).flatMap((i) => touching[i]);
    return [...new Set(beside.filter((j) => own.includes(j)).map((j) => codes.indexOf(codeOf(j))))].filter(
      (j) => codes[j] !== code,
    );
  });
  for (const [a, b] of acrossStraits(
    outlines.filter(({ properties }) => properties.adm0_a3 === country),
    field,
    codes,
    around,
  )) {
    around[a].push(b);
    around[b].push(a);
  }
  return new Map(colourAreas(around).map((colour, i) => [codes[i], colour]));
}

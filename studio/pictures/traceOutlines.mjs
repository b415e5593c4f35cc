// Cuts outlines.json out of the world data. Run `npm run geodata` first, then: node studio/pictures/traceOutlines.mjs
import fs from 'node:fs';
import { work } from '../../geodata/lib/files.mjs';
import { mapshaper } from '../../geodata/lib/mapshaper.mjs';

/** Units on the longer side of a view, and on the radius of a globe. */
const SIZE = 1000;
const EARTH = 6378137;
const TONES = 4;

const on = (continent) => `CONTINENT=="${continent}"`;
const countries = (...codes) => codes.map((code) => `adm0_a3=="${code}"`).join('||');
const above = (latitude, longitude) => `+proj=laea +lat_0=${latitude} +lon_0=${longitude}`;

/**
 * The border between Europe and Asia: along the Ural mountains from the Kara Sea, then along the river to the Caspian
 * Sea.
 */
const URAL = [
  [68.6, 69.2],
  [67.2, 68.4],
  [65.4, 67.6],
  [63.4, 66.4],
  [61.2, 65.4],
  [59.9, 64.2],
  [59.5, 62.6],
  [58.9, 61.2],
  [59.4, 59.8],
  [58.8, 58.4],
  [59.7, 57.2],
  [59.2, 56.0],
  [60.1, 54.8],
  [58.9, 53.4],
  [59.0, 51.8],
  [58.6, 51.0],
];
/** Without Svalbard and Novaya Zemlya. */
const EUROPE = [
  [-25, 34],
  [-25, 71.5],
  [50, 71.5],
  [52, 70.1],
  [58, 70.3],
  [68.6, 70.3],
  ...URAL,
  [55, 47],
  [49, 44],
  [49, 41],
  [30, 40.5],
  [30, 34],
];
const SIBERIA = [...URAL, [58, 40], [180, 40], [180, 78], [68.6, 78]];
/** New Guinea isn't included, as all of it belongs to Oceania here. */
const ASIA = [
  [26, -11],
  [26, 78],
  [180, 78],
  [180, 4],
  [130.7, 2],
  [130.7, -11],
];
const OCEANIA = [
  [130.7, 2],
  [179.9, 2],
  [179.9, -48],
  [112, -48],
  [112, -13],
  [130.7, -11.2],
];

/**
 * The views: which lands, within which degrees or line, and in which projection. `detail` is how much a border may be
 * simplified, in kilometres, and `island` the smallest island that is drawn, in square kilometres. `more` adds lands
 * from another file.
 */
const VIEWS = {
  europe: { lands: on('Europe'), box: EUROPE, from: above(53, 15), detail: 26, island: 3500 },
  asia: {
    lands: on('Asia'),
    box: ASIA,
    more: ['countries-0', countries('RUS'), SIBERIA],
    from: above(38, 92),
    detail: 45,
    island: 22000,
  },
  africa: { lands: on('Africa'), box: '-20,-36,56,38', from: above(2, 17), detail: 42, island: 10000 },
  northAmerica: {
    lands: on('North America'),
    box: '-169,7,-10,84',
    from: above(48, -92),
    detail: 42,
    island: 8000,
  },
  southAmerica: {
    lands: on('South America'),
    box: '-83,-56,-34,13.5',
    from: above(-20, -60),
    detail: 40,
    island: 8000,
  },
  // Australia is so large that its states are shown.
  oceania: {
    lands: `${on('Oceania')}&&adm0_a3!="AUS"||${countries('IDN')}`,
    box: OCEANIA,
    more: ['states-0', countries('AUS'), '112,-44,155,-9'],
    from: above(-25, 145),
    detail: 32,
    island: 11000,
  },
  westernEurope: {
    lands: countries('FRA', 'ESP', 'PRT', 'DEU', 'BEL', 'NLD', 'LUX', 'CHE', 'ITA', 'AUT'),
    box: '-9.6,36,19,55.2',
    from: above(46, 5),
    detail: 14,
    island: 3000,
  },
  italy: { lands: countries('ITA'), box: '6,36,19,48', from: above(42, 12), detail: 12, island: 3000 },
  india: { lands: countries('IND'), box: '68,7,98,36', from: above(22, 80), detail: 35, island: 9000 },
  australia: {
    lands: countries('AUS'),
    box: '112,-44,155,-9',
    from: above(-26, 134),
    detail: 50,
    island: 30000,
  },
  world: {
    lands: 'CONTINENT!="Antarctica"',
    box: '-169,-56,179.9,76',
    from: '+proj=mill',
    detail: 90,
    island: 60000,
  },
  globeAfrica: { lands: 'true', from: '+proj=ortho +lat_0=14 +lon_0=14', detail: 95, island: 30000 },
  globeAtlantic: { lands: 'true', from: '+proj=ortho +lat_0=22 +lon_0=-24', detail: 95, island: 30000 },
};

function clip(box) {
  if (!box) return [];
  if (typeof box === 'string') return `-clip bbox=${box}`;
  fs.writeFileSync(`${work}/clip.json`, JSON.stringify({ type: 'Polygon', coordinates: [[...box, box[0]]] }));
  return '-clip clip.json';
}

function cut({ lands, box, more, from, detail, island }, isGlobe) {
  const files = ['cut-0.json'];
  mapshaper('-i countries-0.json', ['-filter', lands], clip(box), '-o cut-0.json force');
  if (more) {
    const [file, wanted, moreBox] = more;
    files.push('cut-1.json');
    mapshaper(`-i ${file}.json`, ['-filter', wanted], clip(moreBox), '-o cut-1.json force');
  }
  mapshaper(
    ['-i', ...files, 'combine-files'],
    '-merge-layers force target=*',
    ['-each', 'code=this.properties.postal||adm0_a3'],
    isGlobe ? '-dissolve' : '-dissolve code',
    ['-proj', from],
    `-simplify interval=${detail * 1000} keep-shapes`,
    '-o cut.json format=geojson force',
  );
  mapshaper(
    '-i lakes.json',
    clip(box),
    ['-proj', from],
    ['-filter', `this.area>${island * 1.2e6}`],
    `-simplify interval=${detail * 600} keep-shapes`,
    '-o cut-lakes.json format=geojson force',
  );
  return { lands: dropIslands(read('cut.json'), island * 1e6), lakes: read('cut-lakes.json') };
}

/** The outer rings of each shape. */
function read(file) {
  const { features, geometries } = JSON.parse(fs.readFileSync(`${work}/${file}`, 'utf8'));
  const shapes = features ?? geometries?.map((geometry) => ({ geometry })) ?? [];
  return shapes
    .filter(({ geometry }) => geometry)
    .map(({ geometry: { type, coordinates }, properties }) => ({
      code: properties?.code ?? 'land',
      rings: (type === 'Polygon' ? [coordinates] : coordinates).map(([outer]) => outer.slice(1)),
    }));
}

/** Square metres. */
const area = (ring) =>
  Math.abs(
    ring.reduce((sum, [x, y], index) => {
      const [nextX, nextY] = ring[(index + 1) % ring.length];
      return sum + x * nextY - nextX * y;
    }, 0) / 2,
  );

/** Removes small islands. Small countries on the mainland stay, as they would leave holes. */
function dropIslands(lands, least) {
  const uses = new Map();
  for (const corner of lands.flatMap(({ rings }) => rings.flat()).map(String))
    uses.set(corner, (uses.get(corner) ?? 0) + 1);
  const hasNeighbour = (ring) => ring.some((corner) => uses.get(String(corner)) > 1);
  const isKept = (ring) => area(ring) > (hasNeighbour(ring) ? least / 5 : least);
  return lands
    .map(({ code, rings }) => ({ code, rings: rings.filter(isKept).sort((a, b) => area(b) - area(a)) }))
    .filter(({ rings }) => rings.length);
}

/** Gives each land a tone that none of its neighbours has. */
function chooseTones(lands) {
  const corners = lands.map(({ rings }) => new Set(rings.flat().map(String)));
  const tones = [];
  corners.forEach((own, index) => {
    const taken = new Set(tones.filter((_, other) => [...own].some((corner) => corners[other].has(corner))));
    const tone = Array.from({ length: TONES }, (_, step) => (step + index) % TONES);
    tones.push(tone.find((free) => !taken.has(free)) ?? index % TONES);
  });
  return tones;
}

function trace(view, isGlobe) {
  const { lands, lakes } = cut(view, isGlobe);
  const points = lands.flatMap(({ rings }) => rings.flat());
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  const [left, top] = isGlobe ? [0, 0] : [Math.min(...xs), Math.max(...ys)];
  const size = isGlobe ? EARTH : Math.max(Math.max(...xs) - left, top - Math.min(...ys));
  const write = (ring) =>
    ring
      .map(([x, y]) => `${Math.round(((x - left) * SIZE) / size)},${Math.round(((top - y) * SIZE) / size)}`)
      .join(' ');
  const tones = chooseTones(lands);
  return {
    lands: lands.map(({ code, rings }, index) => ({ code, tone: tones[index], rings: rings.map(write) })),
    lakes: lakes.flatMap(({ rings }) => rings.map(write)),
  };
}

const outlines = Object.fromEntries(
  Object.entries(VIEWS).map(([name, view]) => [name, trace(view, name.startsWith('globe'))]),
);
fs.writeFileSync(new URL('outlines.json', import.meta.url), `${JSON.stringify(outlines, null, 1)}\n`);

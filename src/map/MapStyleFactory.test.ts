import 'fake-indexeddb/auto';
import { validateStyleMin } from '@maplibre/maplibre-gl-style-spec';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { GameMode, MapType, MapVersion, ResultStatus } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import { staticData } from '@/core/look/staticData';
import { MapSettings } from '@/core/settings/MapSettings';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { answer } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { files } from '@/platform/files';
import { MapStyleFactory } from './MapStyleFactory';

const { COLOR, PLAIN, RELIEF } = MapVersion;

beforeEach(async () => {
  await openFixture();
  createAreas('mountains', 'mountain', '1159104789');
  createAreas('marine', 'marine', '1159106863');
  MapSettings.setMapVersion(PLAIN);
  await MapSettings.setShowBathymetry(true);
});

/** A category of the world with one mountain range or sea. */
function createAreas(categoryType: string, locationType: string, sourceId: string): void {
  const world = DatabaseManager.getStaticRealm();
  world?.write(() => {
    const location = world.create(QVStaticLocation, { uuid: sourceId, locationType, sourceId });
    const locations = [location];
    world.create(QVStaticCategory, {
      uuid: categoryType,
      categoryType,
      mapTypeString: 'world',
      locations,
    });
  });
}

interface Layer {
  id: string;
  type: string;
  paint: Record<string, unknown>;
  filter?: unknown;
  'source-layer'?: string;
}

async function read(url: string | null): Promise<{ layers: Layer[] }> {
  const style = JSON.parse((await files.readText(url?.slice('file://'.length) ?? '')) ?? 'null');
  expect(validateStyleMin(style)).toEqual([]);
  return style;
}

/** Describes layers in a few words, such as "countries fill x2, highlight x63". */
function outline(layers: readonly Layer[]): string {
  const words = layers.map((layer) => {
    if (layer.id.startsWith('highlight')) return 'highlight';
    const what = layer['source-layer'] ?? layer.id;
    return what.startsWith('bathymetry') ? 'depth' : `${what} ${layer.type}`;
  });
  return words
    .filter((word, at) => word !== words[at - 1])
    .map((word) => {
      const count = words.filter((each) => each === word).length;
      return count > 1 && words.lastIndexOf(word) - words.indexOf(word) === count - 1
        ? `${word} x${count}`
        : word;
    })
    .join(', ');
}

const GROUND = 'background background, depth x11';
const TOP = 'highlight x63, raster raster';

describe('a game map', () => {
  test.each([
    [WORLD_ID, PLAIN, 'countries fill x2, countries_borders line x2, lakes fill, rivers line'],
    [WORLD_ID, COLOR, 'countries fill x29, countries_borders line x2, lakes fill, rivers line'],
    // This look has no colour for outlines.
    [WORLD_ID, RELIEF, 'countries fill'],
    [
      'mountains',
      PLAIN,
      'countries fill x2, lakes fill, rivers line, urban_areas fill, states_borders line, mountains fill',
    ],
    ['marine', COLOR, 'countries fill x2, lakes fill, rivers line, marine fill x2'],
    [EUROPE_ID, PLAIN, 'countries fill, lakes fill, rivers line, countries fill, countries_borders line x2'],
    [
      'capitals-of-europe',
      COLOR,
      'countries fill, lakes fill, rivers line, urban_areas fill, states_borders line, countries fill, countries_borders line x2',
    ],
    [
      'us-states',
      PLAIN,
      'countries fill, states fill, states_borders line, countries fill, lakes fill, countries_borders line x2',
    ],
  ])('of %s in look %i', async (id, mapVersion, region) => {
    const theme = { settings: { mapVersion }, colors: MapConstants.getDefaultMapColors(mapVersion) };
    const url = await new MapStyleFactory().getStyleUrlForCategory(getCategory(id), theme);
    expect(outline((await read(url)).layers)).toBe(`${GROUND}, ${region}, ${TOP}`);
  });

  test('dims what lies around the playing area', async () => {
    const filterOfLastFill = async (id: string) => {
      const url = await new MapStyleFactory().getStyleUrlForCategory(getCategory(id));
      const fills = (await read(url)).layers.filter(
        (layer) => layer['source-layer'] === 'countries' && !layer.id.startsWith('highlight'),
      );
      return fills.findLast(({ type }) => type === 'fill')?.filter;
    };
    expect(await filterOfLastFill('us-states')).toEqual(['all', ['!=', 'ADM0_A3', 'USA']]);
    expect(await filterOfLastFill('countries-in-asia')).toEqual([
      'all',
      ['!in', 'ADM0_A3', 'JPN', 'IND', 'CHN', 'VNM', 'THA', 'NPL'],
      ['!in', 'GU_A3'],
    ]);
    expect(await filterOfLastFill('capitals-of-europe')).toEqual([
      'all',
      ['!=', 'CONTINENT', 'Europe'],
      ['!=', 'ADM0_A3', 'RUS'],
      ['!=', 'ADM0_A3', 'TUR'],
      ['!=', 'ADM0_A3', 'CYP'],
    ]);
  });

  test('takes from an online round only what makes sense', async () => {
    const factory = new MapStyleFactory();
    const fromOutside = {
      settings: { mapVersion: 'COLOR', showHillshade: false, showRivers: null, extra: 1 },
      colors: { WATER: '#123456', LAND: '', LINE: 'url(x)', COLORED_MAP_COLORS: ['#fff', 7] },
    };
    // biome-ignore lint/suspicious/noExplicitAny: another device may send anything
    factory.initMapTheme(fromOutside as any);
    const own = MapSettings.getMapTheme();
    expect(factory.mapTheme).toEqual({
      settings: { ...own.settings, showHillshade: false },
      colors: { ...own.colors, WATER: '#123456' },
    });
  });
});

test('every region has a valid style in every look', async () => {
  const factory = new MapStyleFactory();
  for (const mapType of Object.values(MapType)) {
    for (const mapVersion of Object.values(MapVersion)) {
      for (const categoryType of ['countries', 'states', 'mountains', 'marine', 'cities']) {
        const theme = { settings: { mapVersion }, colors: MapConstants.getDefaultMapColors(mapVersion) };
        const url = await factory.getStyleUrl(mapType, categoryType, categoryType === 'cities', theme);
        expect((await read(url)).layers.length).toBeGreaterThan(75);
      }
    }
  }
});

describe('progress', () => {
  /** Fill colours by the first value that the layer's filter asks for. */
  async function colorsOf(url: string): Promise<Record<string, unknown>> {
    const { layers } = await read(url);
    const pairs = layers.filter(({ type, paint }) => type === 'fill' && paint['fill-opacity'] === 1);
    return Object.fromEntries(
      pairs.flatMap(({ filter, paint }) => {
        const code = /"(?:ADM0_A3|postal|ne_id)",("\w+"|\d+)/.exec(JSON.stringify(filter))?.[1];
        return code ? [[code.replaceAll('"', ''), paint['fill-color']]] : [];
      }),
    );
  }

  test('the dashboard fills what was learnt in the colour of its score', async () => {
    answer('germany');
    const url = await new MapStyleFactory().getDashboardStyleUrlForCategory(
      getCategory('countries-in-asia'),
      GameMode.LEARN,
    );
    expect(Object.keys(await colorsOf(url))).toEqual(['JPN']);
    const europe = await new MapStyleFactory().getDashboardStyleUrlForCategory(
      getCategory(EUROPE_ID),
      GameMode.LEARN,
    );
    expect(await colorsOf(europe)).toMatchObject({
      DEU: QVStaticLocation.getById('germany')?.getCombinedScoreColor(),
    });
  });

  test('the results fill what was asked for, each on the map of its own category', async () => {
    const result = (id: string, categoryId: string, resultStatus: ResultStatus | null) => {
      const location = QVStaticLocation.getById(id);
      if (!location) throw new Error(`no location ${id}`);
      return { uuid: id, location, category: getCategory(categoryId), resultStatus };
    };
    const results = [
      result('texas', 'us-states', ResultStatus.WRONG),
      result('japan', WORLD_ID, ResultStatus.RIGHT),
      result('india', WORLD_ID, null),
      result('china', WORLD_ID, ResultStatus.NO_RESULT),
      result('hawaii', WORLD_ID, ResultStatus.RIGHT),
      result('1159104789', 'mountains', ResultStatus.CLOSE),
      null,
    ];
    const url = await new MapStyleFactory().getResultsStyleUrl(null, results, GameMode.LEARN);
    expect(await colorsOf(url)).toEqual({
      JPN: staticData.getColorForResultStatus(ResultStatus.RIGHT),
      IND: staticData.getColorForResultStatus(null),
      TX: staticData.getColorForResultStatus(ResultStatus.WRONG),
      1159104789: staticData.getColorForResultStatus(ResultStatus.CLOSE),
    });
  });
});

describe('style files', () => {
  test('are written once for the same map and replaced by the next', async () => {
    const factory = new MapStyleFactory();
    const europe = getCategory(EUROPE_ID);
    const first = await factory.getStyleUrlForCategory(europe);
    expect(first).toMatch(/^file:\/\/\/documents\/mapstyle-game\.\d+\.json$/);
    expect(await factory.getStyleUrlForCategory(europe, { colors: { WATER: '#000000' } })).toBe(first);

    await MapSettings.setShowBathymetry(false);
    const second = await factory.getStyleUrlForCategory(europe);
    expect((await read(second)).layers.length).toBeLessThan(100);
    await expect.poll(() => files.exists(first?.slice(7) ?? '')).toBe(false);
  });

  test('never share a name or a map, however fast they follow each other', async () => {
    const factory = new MapStyleFactory();
    const [europe, asia, other] = await Promise.all([
      factory.getStyleUrlForCategory(getCategory(EUROPE_ID)),
      factory.getStyleUrlForCategory(getCategory('countries-in-asia')),
      new MapStyleFactory().getStyleUrlForCategory(getCategory(EUROPE_ID)),
    ]);
    expect(new Set([europe, asia, other]).size).toBe(3);
    const again = await factory.getStyleUrlForCategory(getCategory('countries-in-asia'));
    expect(JSON.stringify(await read(again))).toContain('"JPN"');
  });
});

test('a map looks at its category, else at its region', async () => {
  const factory = new MapStyleFactory();
  await factory.getStyleUrlForCategory(getCategory('us-states'));
  expect(factory.getZoomInfo()).toMatchObject({
    coordinateBounds: MapConstants.getZoomBoundsForMapType(MapType.USA),
    minLongitudeSpread: expect.closeTo(58.42),
  });
  factory.qvStaticCategory = Object.create(getCategory(WORLD_ID), {
    getBounds: { value: () => ({ sw: { latitude: 1, longitude: 2 }, ne: { latitude: 3, longitude: 90 } }) },
  });
  expect(factory.getZoomInfo()).toMatchObject({
    latitudeSpread: 2,
    longitudeSpread: 88,
    minLongitudeSpread: 60,
  });
  // 10 times the root of the distance between the corners.
  expect(MapStyleFactory.getTreshold(getCategory('us-states'))).toBeCloseTo(23_808, 0);
  expect(MapStyleFactory.getTreshold(null)).toBe(MapStyleFactory.getTreshold(getCategory(WORLD_ID)));
});

test('a device without any room still shows maps', async () => {
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  const factory = new MapStyleFactory();
  const url = await factory.getStyleUrlForCategory(getCategory(EUROPE_ID));
  expect((await read(url)).layers.length).toBeGreaterThan(0);
  const next = await factory.getStyleUrlForCategory(getCategory(WORLD_ID));
  expect((await read(next)).layers.length).toBeGreaterThan(0);
  put.mockRestore();
  // The second style has replaced the first.
  await expect.poll(() => files.exists(url?.slice('file://'.length) ?? '')).toBe(false);
});

import 'fake-indexeddb/auto';
import { validateStyleMin } from '@maplibre/maplibre-gl-style-spec';
import { beforeEach, describe, expect, test } from 'vitest';
import { GameMode, MapType, MapVersion, ResultStatus } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { staticData } from '@/core/look/staticData';
import { MapSettings } from '@/core/settings/MapSettings';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { answer } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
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

/** A category of cities, one in each of these countries. */
function createCities(uuid: string, mapTypeString: string, ...countries: string[]): void {
  const world = DatabaseManager.getStaticRealm();
  world?.write(() => {
    const locations = countries.map((adm0_a3, at) =>
      world.create(QVStaticLocation, { uuid: `${uuid} ${at}`, locationType: 'city', adm0_a3 }),
    );
    world.create(QVStaticCategory, { uuid, categoryType: 'cities', mapTypeString, locations });
  });
}

interface Layer {
  id: string;
  type: string;
  paint: Record<string, unknown>;
  filter?: unknown;
  'source-layer'?: string;
}

function read(text: string): { layers: Layer[] } {
  const style = JSON.parse(text);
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
    [WORLD_ID, COLOR, 'countries fill x2, countries_borders line x2, lakes fill, rivers line'],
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
      // The category has only some of the states, so the second fill dims the others.
      'countries fill, states fill, states_borders line, states fill, countries fill, lakes fill, countries_borders line x2',
    ],
  ])('of %s in look %i', (id, mapVersion, region) => {
    const theme = { settings: { mapVersion }, colors: MapConstants.getDefaultMapColors(mapVersion) };
    const style = new MapStyleFactory().getStyleForCategory(getCategory(id), theme);
    expect(outline(read(style).layers)).toBe(`${GROUND}, ${region}, ${TOP}`);
  });

  test('dims what lies around the playing area', () => {
    const filterOfLastFill = (id: string) => {
      const style = new MapStyleFactory().getStyleForCategory(getCategory(id));
      const fills = read(style).layers.filter(
        (layer) => layer['source-layer'] === 'countries' && !layer.id.startsWith('highlight'),
      );
      return fills.findLast(({ type }) => type === 'fill')?.filter;
    };
    expect(filterOfLastFill('us-states')).toEqual(['all', ['!=', 'ADM0_A3', 'USA']]);
    expect(filterOfLastFill('countries-in-asia')).toEqual([
      'all',
      ['!in', 'ADM0_A3', 'JPN', 'IND', 'CHN', 'VNM', 'THA', 'NPL'],
      ['!in', 'GU_A3'],
    ]);
    expect(filterOfLastFill('capitals-of-europe')).toEqual([
      'all',
      ['!=', 'CONTINENT', 'Europe'],
      ['!=', 'ADM0_A3', 'RUS'],
      ['!=', 'ADM0_A3', 'TUR'],
      ['!=', 'ADM0_A3', 'CYP'],
    ]);
    createCities('cities-in-nepal', 'asia', 'NPL', 'NPL');
    expect(filterOfLastFill('cities-in-nepal')).toEqual(['all', ['!=', 'ADM0_A3', 'NPL']]);
    // This region is no continent.
    createCities('cities-in-the-middle-east', 'middleeast', 'EGY', 'IRN');
    expect(filterOfLastFill('cities-in-the-middle-east')).toEqual([
      'all',
      ['!in', 'ADM0_A3', 'EGY', 'IRN'],
      ['!in', 'GU_A3'],
    ]);
  });

  test('takes from an online round only what makes sense', () => {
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

test('every region has a valid style in every look', () => {
  const factory = new MapStyleFactory();
  for (const mapType of Object.values(MapType)) {
    for (const mapVersion of Object.values(MapVersion)) {
      for (const categoryType of ['countries', 'states', 'mountains', 'marine', 'cities']) {
        const theme = { settings: { mapVersion }, colors: MapConstants.getDefaultMapColors(mapVersion) };
        const style = factory.getStyle(mapType, categoryType, categoryType === 'cities', theme);
        expect(read(style).layers.length).toBeGreaterThan(75);
      }
    }
  }
});

describe('progress', () => {
  /** The colours of areas by their codes. */
  function colorsOf(style: string): Record<string, unknown> {
    const fills = read(style).layers.filter(({ type }) => type === 'fill');
    const choices = fills.flatMap(({ paint }) => {
      const color = paint['fill-color'];
      return Array.isArray(color) ? color.slice(2, -1) : [];
    });
    return Object.fromEntries(choices.flatMap((value, at) => (at % 2 ? [[choices[at - 1], value]] : [])));
  }

  test('the dashboard fills what was learnt in the colour of its score', () => {
    answer('germany');
    const style = new MapStyleFactory().getDashboardStyleForCategory(
      getCategory('countries-in-asia'),
      GameMode.LEARN,
    );
    expect(colorsOf(style)).toEqual({});
    const europe = new MapStyleFactory().getDashboardStyleForCategory(getCategory(EUROPE_ID), GameMode.LEARN);
    expect(colorsOf(europe)).toEqual({
      DEU: QVStaticLocation.getById('germany')?.getCombinedScoreColor(),
    });
  });

  test('what there is to learn is dark, and all around it is not', () => {
    createCities('cities-in-nepal', 'asia', 'NPL', 'NPL');
    const dark = [
      MapUtils.getAdjustedColor(staticData.getColorForBracket(0), true),
      'rgba(14, 62, 110, 0.45)', // seas
    ];
    const darkAreas = (id: string) => {
      const style = new MapStyleFactory().getDashboardStyleForCategory(getCategory(id), GameMode.LEARN);
      const isDark = ({ paint }: Layer) =>
        dark.includes(`${paint['fill-color']}`) && paint['fill-opacity'] !== 0.1;
      return read(style)
        .layers.filter(isDark)
        .map((layer) => [layer['source-layer'], layer.filter]);
    };
    expect(darkAreas('cities-in-nepal')).toEqual([['countries', ['any', ['==', 'ADM0_A3', 'NPL']]]]);
    expect(darkAreas('marine')).toEqual([['marine', ['any', ['==', 'ne_id', 1159106863]]]]);
  });

  test.each([WORLD_ID, 'us-states', 'mountains', 'marine'])(
    'a tap on the dashboard finds places: %s',
    (id) => {
      const category = getCategory(id);
      const style = new MapStyleFactory().getDashboardStyleForCategory(category, GameMode.LEARN);
      expect(read(style).layers.map((layer) => layer.id)).toEqual(
        expect.arrayContaining([...(category.sourceLayers ?? [])]),
      );
    },
  );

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
    ];
    const style = new MapStyleFactory().getResultsStyle(null, results);
    expect(colorsOf(style)).not.toHaveProperty('CHN');
    expect(colorsOf(style)).toMatchObject({
      JPN: staticData.getColorForResultStatus(ResultStatus.RIGHT),
      IND: staticData.getColorForResultStatus(null),
      TX: staticData.getColorForResultStatus(ResultStatus.WRONG),
      1159104789: staticData.getColorForResultStatus(ResultStatus.CLOSE),
    });
  });
});

test('a map looks at its category, else at its region', async () => {
  const factory = new MapStyleFactory();
  factory.getStyleForCategory(getCategory('us-states'));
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

import { beforeEach, expect, test } from 'vitest';
import { GameMode, GameType } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { openDatabase } from '@/platform/database';
import { databases } from '../databases';
import { answer } from '../testing/answer';
import { openFixture } from '../testing/fixture';
import { getFlag } from './CountryFlag';
import { QVStaticCategory } from './QVStaticCategory';
import { QVStaticLocation } from './QVStaticLocation';
import { QVStaticTopic } from './QVStaticTopic';
import { OutlineRecord } from './schemas';

beforeEach(async () => {
  await openFixture();
  AppSettings.setDataLanguage('de');
});

/** A location of its own in a world of its own. */
async function make(values: Partial<QVStaticLocation>): Promise<QVStaticLocation> {
  const database = await openDatabase({ classes: [QVStaticLocation], schemaVersion: 1 });
  return database.write(() =>
    database.create(QVStaticLocation, { uuid: 'it', locationType: 'country', ...values }),
  );
}

test('texts come in the data language, else in English', async () => {
  const alps = await make({ title_de: 'Alpen', title_en: 'Alps', subtitle_de: '', subtitle_en: 'Mountains' });
  expect([alps.title, alps.subtitle]).toEqual(['Alpen', 'Mountains']);
  const movie = await make({ wikipedia_de: '', wikipedia_en: 'Who Is It?' });
  expect(movie.wikipedia).toMatch(/^https:\/\/en\..*\/wiki\/Who Is It%3F$/);
});

test('themed places have questions of their own', async () => {
  const airport = await make({
    locationType: 'custom',
    customLocationType: 'airport',
    title_en: 'Cost$& Airport',
  });
  expect(airport.getCustomQuestion(GameType.MAP)).toBe('Wo liegt der Flughafen Cost$& Airport?');
  expect((await make({ locationType: 'city' })).getCustomQuestion(GameType.MAP)).toBeNull();
});

test.each<[Partial<QVStaticLocation>, string[], string[], string | null]>([
  [{ iso: 'A', adm0_a3: 'fra', alt_adm0_a3: 'GUF,MTQ' }, ['A'], ['fra', 'GUF', 'MTQ'], 'FR'],
  [{ alt_iso: 'B,A', adm0_a3: 'FRA', locationType: 'state' }, ['B', 'A'], ['FRA'], null],
  [{}, [], [], null],
])('%j has its codes', async (values, isos, countries, twoLetters) => {
  const location = await make(values);
  expect([location.getIsos(), location.getAdm0A3s(), location.getAdm0A2()]).toEqual([
    isos,
    countries,
    twoLetters,
  ]);
});

test('countries have flags in their own proportions', async () => {
  expect(getFlag('IN')).toEqual(getFlag('ind'));
  expect([getFlag('Do')?.width, getFlag('xx')]).toEqual([405, null]);
  const switzerland = await make({ adm0_a3: 'CHE' });
  expect([switzerland.getCountryFlagWidth(20), switzerland.getCountryFlagView(20)?.props]).toEqual([
    20,
    { isoCode: 'CH', size: 20 },
  ]);
  const state = await make({ adm0_a3: 'CHE', locationType: 'state' });
  expect([state.getCountryFlagWidth(20), state.getCountryFlagView(20)]).toEqual([0, null]);
});

test('an area is measured to its outline, a place to its centre', async () => {
  const area = await make({ lat: 5, lng: 5 });
  const boundary = Float32Array.of(0, 0, 0, 10, 10, 10, 10, 0);
  databases.outlines?.write(() => databases.outlines?.create(OutlineRecord, { uuid: 'it', boundary }));
  const inside = { latitude: 9, longitude: 9 };
  expect(area.getClosestCoordinate(inside)).toEqual({ latitude: 10, longitude: 10 });
  expect(area.getDistanceTo(inside)).toBeGreaterThan(150_000);
  expect(area.boundaryCoordinates[1]).toEqual({ latitude: 0, longitude: 10 });
  const place = await make({ uuid: 'place', lat: 5, lng: 5 });
  expect(place.getDistanceTo({ latitude: 5, longitude: 5 })).toBe(0);
  expect(place.getClosestCoordinate(inside)).toEqual({ latitude: 5, longitude: 5 });
});

test.each<[Partial<QVStaticLocation>, unknown]>([
  [
    { boundingBox: '60,30,35,-10' },
    { ne: { latitude: 60, longitude: 30 }, sw: { latitude: 35, longitude: -10 } },
  ],
  [{ boundingBox: '60,30,35' }, { latitude: 1, longitude: 2 }],
  [
    { boundingBox: '60,30,35,-10', locationType: 'city' },
    { latitude: 1, longitude: 2 },
  ],
])('%j is zoomed to its box, else to its centre', async (values, bounds) => {
  expect((await make({ lat: 1, lng: 2, ...values })).getMixedBounds()).toEqual(bounds);
});

test('wrong answers are other places of the category, near ones to choose from', () => {
  const vienna = QVStaticLocation.getById('vienna');
  const capitals = QVStaticCategory.getByTitle('Capitals of Europe');
  const near = ['bratislava', 'budapest', 'prague', 'berlin', 'warsaw', 'bern', 'rome'];
  const choice = vienna?.getLocationOptionsForCategory(capitals, GameMode.LEARN, GameType.OPTIONS) ?? [];
  expect(choice).toHaveLength(3);
  expect(near).toEqual(expect.arrayContaining(choice.map(({ uuid }) => uuid)));
  expect(vienna?.getLocationOptionsForCategory(null, GameMode.LEARN, GameType.MAP)).toHaveLength(9);
  const closest = capitals && vienna?.getClosestLocationsForCategory(capitals, ['budapest'], 2);
  expect(closest?.map(({ uuid }) => uuid)).toEqual(['bratislava', 'prague']);
});

test('scores show what the player knows, and make no record', () => {
  const france = QVStaticLocation.getById('france');
  expect(france?.getCombinedScoreColor()).toBe(StyleConstants.COLORS.UNPLAYED);
  expect([france?.getCombinedScore(), france?.getDistanceScore(), france?.getUserdata(false)]).toEqual([
    null,
    null,
    null,
  ]);
  answer('france');
  answer('france', 'distance', { gameMode: GameMode.PLAY, distance: 600_000 });
  expect([france?.getCombinedScore(), france?.getAverageDistance()]).toEqual([12, 600_000]);
  expect(france?.getCombinedScoreColor()).not.toBe(StyleConstants.COLORS.UNPLAYED);
});

test('a topic orders its categories by priority, then by short title', () => {
  expect(QVStaticTopic.getList().items.map(({ title }) => title)).toEqual(['Countries', 'More']);
  const titles = QVStaticTopic.getDefault()
    ?.getOrderedCategories()
    .map(({ title }) => title);
  expect(titles).toEqual(['Countries in Europe', 'Countries of the World', 'Countries in Asia']);
});

test('a closed world has nothing', () => {
  databases.staticRealm = null;
  expect(QVStaticLocation.getById('france')).toBeNull();
  expect(QVStaticLocation.getLocationsByType('country').sorted(['title_en']).items).toEqual([]);
});

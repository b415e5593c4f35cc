import { afterEach } from 'vitest';
import { CONFIGURATION, WORLD_COUNTRIES_CATEGORY_ID } from '@/core/settings/configuration';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { type Database, openDatabase, type Storage } from '@/platform/database';
import { staticClasses, userdataClasses } from '../DatabaseManager';
import { databases } from '../databases';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { QVStaticLocation } from '../static/QVStaticLocation';
import { QVStaticTopic } from '../static/QVStaticTopic';
import { OutlineRecord, STATIC_SCHEMA_VERSION } from '../static/schemas';

// A small world for tests: real places, the best known first, in two topics and five categories.

// Storing the last changes takes a moment, and the next test or the end of the page mustn't come before that.
afterEach(async () => databases.userdataRealm?.close());

type Place = readonly [title: string, code: string, lat: number, lng: number];

/** Country and capital. */
const EUROPE: readonly (readonly [...Place, capital: string, lat: number, lng: number])[] = [
  ['Germany', 'DEU', 51.1, 10.4, 'Berlin', 52.52, 13.4],
  ['France', 'FRA', 46.6, 2.4, 'Paris', 48.86, 2.35],
  ['Spain', 'ESP', 40.2, -3.6, 'Madrid', 40.42, -3.7],
  ['Italy', 'ITA', 42.8, 12.1, 'Rome', 41.9, 12.48],
  ['Poland', 'POL', 52.1, 19.4, 'Warsaw', 52.23, 21.01],
  ['Sweden', 'SWE', 62.8, 16.7, 'Stockholm', 59.33, 18.07],
  ['Norway', 'NOR', 64.5, 12.5, 'Oslo', 59.91, 10.75],
  ['Greece', 'GRC', 39.1, 22.9, 'Athens', 37.98, 23.73],
  ['Portugal', 'PRT', 39.6, -8.5, 'Lisbon', 38.72, -9.14],
  ['Ireland', 'IRL', 53.2, -8.1, 'Dublin', 53.35, -6.26],
  ['Austria', 'AUT', 47.6, 14.1, 'Vienna', 48.21, 16.37],
  ['Switzerland', 'CHE', 46.8, 8.2, 'Bern', 46.95, 7.45],
  ['Finland', 'FIN', 64.5, 26.3, 'Helsinki', 60.17, 24.94],
  ['Denmark', 'DNK', 56.0, 10.0, 'Copenhagen', 55.68, 12.57],
  ['Hungary', 'HUN', 47.2, 19.4, 'Budapest', 47.5, 19.04],
  ['Czechia', 'CZE', 49.7, 15.3, 'Prague', 50.08, 14.44],
  ['Romania', 'ROU', 45.9, 25.0, 'Bucharest', 44.43, 26.1],
  ['Bulgaria', 'BGR', 42.8, 25.2, 'Sofia', 42.7, 23.32],
  ['Slovakia', 'SVK', 48.7, 19.5, 'Bratislava', 48.15, 17.11],
  ['Estonia', 'EST', 58.7, 25.5, 'Tallinn', 59.44, 24.75],
  ['Latvia', 'LVA', 56.9, 24.9, 'Riga', 56.95, 24.11],
  ['Lithuania', 'LTU', 55.3, 23.9, 'Vilnius', 54.69, 25.28],
];

const ASIA: readonly Place[] = [
  ['Japan', 'JPN', 37.6, 138.0],
  ['India', 'IND', 22.9, 79.6],
  ['China', 'CHN', 36.6, 103.8],
  ['Vietnam', 'VNM', 16.7, 106.3],
  ['Thailand', 'THA', 15.1, 101.0],
  ['Nepal', 'NPL', 28.2, 83.9],
];

const STATES: readonly Place[] = [
  ['California', 'CA', 37.2, -119.5],
  ['Texas', 'TX', 31.5, -99.3],
  ['Hawaii', 'HI', 20.3, -156.4],
  ['Washington', 'WA', 47.4, -120.4],
];

/** Fixed ids that the app itself knows. */
export const EUROPE_ID = CONFIGURATION.DEFAULT_CATEGORY_ID;
export const WORLD_ID = WORLD_COUNTRIES_CATEGORY_ID;
export const NORTHERN_CYPRUS_ID = '2cc4607b-5b7c-44d9-880c-c0e29be1bdca';

const idOf = (title: string) => title.toLowerCase().replaceAll(' ', '-');

/** Opens the small world. Its ids are the English titles: "france", "capitals-of-europe". */
export async function openWorld(): Promise<void> {
  const database = await openDatabase({ classes: staticClasses(), schemaVersion: STATIC_SCHEMA_VERSION });
  database.write(() => createCategories(database, createLocations(database)));
  databases.staticRealm = database;
  databases.outlines = await openDatabase({ classes: [OutlineRecord] });
}

function createLocations(database: Database) {
  let influence = 1000;
  const create = (
    [title_en, code, lat, lng]: Place,
    locationType: string,
    values: Partial<QVStaticLocation> = {},
  ) =>
    database.create(QVStaticLocation, {
      uuid: idOf(title_en),
      title_en,
      locationType,
      [locationType === 'state' ? 'iso' : 'adm0_a3']: code || null,
      lat,
      lng,
      influence_score: influence--,
      ...values,
    });

  const capitals: QVStaticLocation[] = [];
  const european = EUROPE.map(([country, code, lat, lng, capital, capitalLat, capitalLng]) => {
    const capitalLocation = create([capital, '', capitalLat, capitalLng], 'capital');
    capitals.push(capitalLocation);
    capitalLocation.countryLocation = create([country, code, lat, lng], 'country', { capitalLocation });
    return capitalLocation.countryLocation;
  });
  const disputed = create(['Northern Cyprus', 'CYN', 35.3, 33.6], 'country', {
    uuid: NORTHERN_CYPRUS_ID,
    disputed: true,
  });
  const dependent = create(['Greenland', 'GRL', 74.7, -41.4], 'country', {
    dependent: true,
    dependentLocation: european.find(({ uuid }) => uuid === 'denmark'),
  });
  const asian = ASIA.map((place) => create(place, 'country'));
  const states = STATES.map((place) =>
    create(place, 'state', { alt_iso: `South ${place[0]},US-${place[1]}` }),
  );
  return { european, capitals, disputed, dependent, asian, states };
}

function createCategories(
  database: Database,
  { european, capitals, disputed, dependent, asian, states }: ReturnType<typeof createLocations>,
): void {
  const categories: Partial<QVStaticCategory>[] = [
    {
      uuid: EUROPE_ID,
      title_en: 'Countries in Europe',
      categoryType: 'countries',
      mapTypeString: 'europe',
      locations: [...european, disputed],
    },
    {
      uuid: WORLD_ID,
      title_en: 'Countries of the World',
      categoryType: 'countries',
      mapTypeString: 'world',
      locations: [...european, ...asian, disputed, dependent],
    },
    {
      uuid: 'countries-in-asia',
      title_en: 'Countries in Asia',
      categoryType: 'countries',
      mapTypeString: 'asia',
      locations: asian,
    },
    {
      uuid: 'capitals-of-europe',
      title_en: 'Capitals of Europe',
      categoryType: 'capitals',
      mapTypeString: 'europe',
      locations: capitals,
    },
    {
      uuid: 'us-states',
      title_en: 'US States',
      categoryType: 'states',
      mapTypeString: 'usa',
      isoType: 'postal',
      levelsEnabled: false,
      locations: states,
    },
  ];
  const created = categories.map((values, place) =>
    database.create(QVStaticCategory, {
      levelsEnabled: true,
      priority: 100 - place,
      shorttitle_en: values.title_en,
      ...values,
    }),
  );
  const topics = [
    { uuid: 'countries', title_en: 'Countries', priority: 2, categories: created.slice(0, 3) },
    { uuid: 'more', title_en: 'More', priority: 1, categories: created.slice(3) },
  ];
  for (const values of topics) {
    const topic = database.create(QVStaticTopic, values);
    for (const category of topic.categories) category.topic = topic;
  }
}

/** Opens the players' progress, empty unless the storage holds some. */
export async function openProgress(storage?: Storage): Promise<void> {
  databases.userdataRealm = await openDatabase({ classes: userdataClasses(), storage });
}

export function getCategory(id: string): QVStaticCategory {
  const category = QVStaticCategory.getById(id);
  if (!category) throw new Error(`The small world has no category ${id}.`);
  return category;
}

/** Both databases and a new player "me" without any progress. */
export async function openFixture(): Promise<void> {
  await openWorld();
  await openProgress();
  SettingsManager.setValue('CURRENT_USER_ID', 'me');
}

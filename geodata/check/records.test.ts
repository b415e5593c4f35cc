import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { MapTypeMapping } from '@/core/enumerations';
import { MapIsos } from '@/core/geo/MapIsos';
import { JourneyManager } from '@/data/JourneyManager';
import { getFlag } from '@/data/static/CountryFlag';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { DATA_LANGUAGE_CODES } from '@/data/static/schemas';
import { categories, locations, topics } from './world';

test('every id of earlier data versions is still there', () => {
  const known = new Set([...topics, ...categories, ...locations].map(({ uuid }) => uuid.slice(0, 10)));
  const earlier = readFileSync(new URL('ids.txt', import.meta.url), 'utf8')
    .trim()
    .split('\n');
  expect(earlier.filter((id) => !known.has(id))).toEqual([]);
});

test('the ids and titles that the app names are there', () => {
  expect(QVStaticTopic.getDefault()?.uuid).toBe('85dde58c-99a2-4b7e-aa15-47ccac5609c9');
  const fixed = {
    '52fab778-a360-403f-9e34-2ab61e1ab54b': 'Countries in Europe',
    Cf4kzAVMfmKfl02IItWO: 'Countries of the World',
  };
  for (const [id, title] of Object.entries(fixed)) expect(QVStaticCategory.getById(id)?.title_en).toBe(title);
  expect(QVStaticLocation.getById('2cc4607b-5b7c-44d9-880c-c0e29be1bdca')?.title_en).toBe('Northern Cyprus');
  expect(QVStaticCategory.getById('d1d485a1-0917-4d3e-9a66-e4be3a036686')).toBeNull();
  const continents = ['Europe', 'Asia', 'Africa', 'North America', 'South America', 'Oceania'];
  const titles = [
    ...continents.flatMap((name) => [`Countries in ${name}`, `Capitals of ${name}`]),
    ...['Europe', 'Asia', 'North America', 'South America'].map((name) => `Sights in ${name}`),
    'Mountain ranges of the world',
  ];
  expect(titles.filter((title) => !QVStaticCategory.getByTitle(title))).toEqual([]);
});

test('each step of the journey has levels, as only a finished one leads on', () => {
  const steps = JourneyManager.getContinents().flatMap((name) => JourneyManager.getAvailableSequence(name));
  expect(steps).toHaveLength(16);
  expect(steps.filter((title) => !QVStaticCategory.getByTitle(title)?.levelsEnabled)).toEqual([]);
});

// The categories that the pictures of the store show, with places that must be in them.
test.each([
  ['US States', 'California,Texas,Florida,New York,Washington,Hawaii'],
  ['Australian states and territories', 'New South Wales,Victoria,Queensland,Western Australia'],
  ['Ceremonial counties of England', 'Greater London,Kent,Surrey,Essex'],
  ['Canadian provinces and territories', 'Ontario,British Columbia,Quebec,Alberta'],
  ['German states', 'Bavaria,Hesse,Saxony,Brandenburg'],
  ['French Departments', 'Finistère,Gironde,Bas-Rhin,Bouches-du-Rhône'],
  ['Spanish provinces', 'Barcelona,Madrid,Seville,Valencia'],
  ['Mexican states', 'Jalisco,Nuevo León,Mexico City,Puebla'],
  ['Italian provinces', 'Milan,Rome,Naples,Turin'],
  ['Indian states', 'Maharashtra,Karnataka,Tamil Nadu,Rajasthan'],
  ['Japanese Prefectures', 'Tokyo,Osaka,Kyoto'],
  ['Chinese provinces', 'Guangdong,Sichuan,Yunnan,Zhejiang'],
  ['Dutch provinces', 'North Holland,South Holland,Utrecht,Gelderland'],
  ['Brazilian states', 'São Paulo,Rio de Janeiro,Minas Gerais,Bahia'],
  ['Portugese districts', 'Faro,Lisbon,Porto,Braga'],
  ['Federal subjects of Russia', 'Moscow Oblast,Leningrad Oblast,Sverdlovsk Oblast,Novosibirsk Oblast'],
  ['Countries of the World', 'United States of America,United Kingdom,South Korea,Greenland,Northern Cyprus'],
  [
    'Capitals of North America',
    'Washington D.C.,Ottawa,Mexico City,Havana,Guatemala City,Panama City,San José',
  ],
  [
    'Capitals of Oceania',
    'Canberra,Wellington,Suva,Port Moresby,Apia,Nukuʻalofa,Tarawa,Majuro,Palikir,Honiara',
  ],
  [
    'Capitals of South America',
    'Brasília,Buenos Aires,Santiago,Lima,Bogotá,Montevideo,Quito,Caracas,La Paz,Asunción',
  ],
  ['Capitals of Asia', 'New Delhi,Islamabad,Dhaka,Kathmandu,Beijing,Tokyo,Seoul,Taipei,Kuala Lumpur,Hanoi'],
  ['Sights in North America', 'Statue of Liberty,Golden Gate Bridge,Chichen Itza'],
  ['Sights in Asia', 'Taj Mahal,Great Wall of China,Angkor Wat'],
  ['Sights in Europe', 'Eiffel Tower,Colosseum,Sagrada Família'],
  ['Sights in South America', 'Christ the Redeemer Statue,Machu Picchu,Iguaçu Falls'],
  ['Mountain ranges of the world', 'Alps'],
])('%s', (title, places) => {
  const titles = QVStaticCategory.getByTitle(title)?.locations.map((location) => location.title_en);
  expect(places.split(',').filter((place) => titles?.filter((each) => each === place).length !== 1)).toEqual(
    [],
  );
});

test.each(['Europe', 'Asia', 'Africa', 'North America', 'South America', 'Oceania'])(
  'the cities of %s include the capitals of its states, before provincial towns',
  (continent) => {
    const cities = QVStaticCategory.getByTitle(`Cities in ${continent}`)?.locations ?? [];
    const capitals = QVStaticCategory.getByTitle(`Capitals of ${continent}`)?.locations ?? [];
    // New Delhi is asked for as Delhi.
    const wanted = capitals.filter(
      ({ dependent, disputed, title_en }) => !dependent && !disputed && title_en !== 'New Delhi',
    );
    expect(wanted.filter((capital) => !cities.includes(capital)).map(({ title_en }) => title_en)).toEqual([]);
    const last = cities.findLastIndex((city) => wanted.includes(city));
    const towns = cities.slice(0, last).filter(({ locationType }) => locationType !== 'capital');
    expect(towns.filter(({ influence_score }) => influence_score < 62)).toEqual([]);
  },
);

test('capitals are learnt in the order in which their countries are known', () => {
  const titles = QVStaticCategory.getByTitle('Capitals of the World')?.locations.map(
    ({ title_en }) => title_en,
  );
  const placeOf = (title: string) => titles?.indexOf(title) ?? -1;
  for (const known of ['Ottawa', 'Canberra', 'Bern', 'Ankara']) {
    for (const other of ['Kigali', 'Ulaanbaatar']) expect(placeOf(known), known).toBeLessThan(placeOf(other));
  }
});

test('everything has a title in every language', () => {
  const nameless = [...topics, ...categories, ...locations].filter((record) =>
    DATA_LANGUAGE_CODES.some((language) => !record[`title_${language}`]?.trim()),
  );
  expect(nameless.map(({ uuid, title_en }) => `${uuid} ${title_en}`)).toEqual([]);
});

test('towns and areas are written in the script of each language', () => {
  const scripts = { ja: /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}]/u, ko: /\p{Script=Hangul}/u };
  const all = { ...scripts, ru: /\p{Script=Cyrillic}/u, zh: /\p{Script=Han}/u };
  // Companies, sights and the like may keep the spelling that they use themselves.
  const named = categories
    .flatMap(({ locations }) => locations)
    .filter(({ locationType }) => !/^(place|sight)/.test(locationType));
  const foreign = Object.entries(all).flatMap(([language, script]) =>
    named
      .map((location) => location[`title_${language as keyof typeof all}`])
      .filter((title) => !script.test(title))
      .map((title) => `${language}: ${title}`),
  );
  expect(new Set(foreign)).toEqual(new Set());
});

test('no category has two locations of one name or one score', () => {
  const twins = categories.flatMap((category) => {
    const repeated = (values: unknown[]) => values.filter((value, i) => values.indexOf(value) !== i);
    const names = repeated(category.locations.map(({ title_en }) => title_en));
    const scores = repeated(category.locations.map(({ influence_score }) => influence_score));
    return [...names, ...scores].map((value) => `${category.title_en}: ${value}`);
  });
  expect(twins).toEqual([]);
});

test('all map types are played, and every category is worth a round', () => {
  const used = new Set(categories.map(({ mapType }) => mapType));
  expect(Object.keys(MapTypeMapping).filter((name) => !used.has(MapTypeMapping[name]))).toEqual([]);
  expect(categories.length).toBeGreaterThanOrEqual(110);
  expect(locations.length).toBeGreaterThanOrEqual(6000);
  expect(
    categories.filter((category) => category.locations.length < 4).map(({ title_en }) => title_en),
  ).toEqual([]);
});

test('countries, capitals and flags belong together', () => {
  const countries = locations.filter(({ locationType }) => locationType === 'country');
  for (const country of countries) {
    const { title_en, capitalLocation: capital } = country;
    if (capital) expect(capital.countryLocation, title_en).toBe(country);
    else
      expect(['Northern Cyprus', 'Hong Kong', 'Macau', 'Montserrat', 'Norfolk Island'], title_en).toContain(
        title_en,
      );
    expect(country.getBounds(), title_en).not.toBeNull();
    expect(country.boundary.length, title_en).toBeGreaterThan(10);
    if (title_en !== 'Northern Cyprus') expect(getFlag(country.getAdm0A2()), title_en).not.toBeNull();
  }
  const special = ['ALD', 'SAH', 'KOS', 'PSX', 'SDS', 'SOL'];
  expect(special.filter((code) => !countries.some(({ adm0_a3 }) => adm0_a3 === code))).toEqual([]);
  expect(special.filter((code) => !MapIsos.iso31661Alpha3ToAlpha2[code])).toEqual([]);
});

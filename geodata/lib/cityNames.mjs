import fs from 'node:fs';
import path from 'node:path';
import { Converter } from 'opencc-js';
import { readTable } from './csv.mjs';
import { readJson, sources } from './files.mjs';
import { LANGUAGES } from './languages.mjs';
import { fold } from './places.mjs';

const simplify = Converter({ from: 'tw', to: 'cn' });
/** Names written by hand, by country and the local or English name of the list of places. */
const corrections = new Map(
  readTable('names/cities.csv').map(({ name, country, ...names }) => {
    const known = Object.entries(names).filter(([, value]) => value);
    return [`${country} ${fold(name)}`, Object.fromEntries(known)];
  }),
);
function correctionsFor({ country, name, cityId }) {
  const english = tables.get('en').get(String(cityId)) ?? name;
  return corrections.get(`${country} ${fold(name)}`) ?? corrections.get(`${country} ${fold(english)}`) ?? {};
}

/** Corrections of single names that are wrong or outdated in the sources, by country and English name. */
const single = new Map();
for (const { name, country, language, title } of readTable('names/city-corrections.csv')) {
  const key = `${country} ${fold(name)}`;
  if (!single.has(key)) single.set(key, {});
  // An empty title means that the English name is the usual one.
  single.get(key)[language] = title || name;
}

/** The locales in which a language's names are looked up; the first one that has a name wins. */
const LOCALES = { pt: ['pt_BR', 'pt'], zh: ['zh_CN', 'zh_SG', 'zh', 'zh_TW', 'zh_HK'] };

/** Names by GeoNames id, a table for each language. */
const tables = new Map(
  LANGUAGES.map((language) => {
    const names = (LOCALES[language] ?? [language]).toReversed().flatMap((locale) => {
      const file = path.join(sources, 'debian/usr/share/locale', locale, 'LC_MESSAGES/geonames.mo');
      return [...readMessages(fs.readFileSync(file))];
    });
    return [language, new Map(names)];
  }),
);

/** City names of the time zones, by the English name. */
const zones = new Map(LANGUAGES.map((language) => [language, readZoneCities(language)]));
const englishZones = new Map([...zones.get('en')].map(([zone, city]) => [city, zone]));

/** The English name of a place. The list of places has only the local one for some. */
export function englishName(place) {
  const english = tables.get('en').get(String(place.cityId));
  const other = english && fold(english) !== fold(place.name);
  return correctionsFor(place).en ?? (other ? english : place.name);
}

/** The number of scripts in which the sources lack the city's name, a sign that few people know it. */
export const missingNames = (place) =>
  ['ja', 'ko', 'ru', 'zh'].filter(
    (language) => !tables.get(language).has(String(place.cityId)) && !correctionsFor(place)[language],
  ).length;

/** Some sources add "city" to a name. These names really end with it. */
const WHOLE = new Set(['四日市', '廿日市', '津市', '沙市', '逸市']);
/** Korean writes "city" without a space. Elsewhere the same syllable is a part of many names (바라나시). */
const KOREA = new Set(['KR', 'KP']);
const PLAIN = {
  ja: (name) =>
    WHOLE.has(name) ? name : name.replace(/(?<=..)(広域|廣域|特別)?市$/, '').replaceAll(/[=＝]/g, '・'),
  ko: (name, country) => name.replace(KOREA.has(country) ? /(?<=..)(광역|특별|직할)?시$/ : /(?<=.) 시$/, ''),
  zh: (name) => (WHOLE.has(name) ? name : simplify(name).replace(/(?<=..)(广域|特别)?市$/, '')),
};

/** Removes additions: "Newport (Wales)", "Derry / Londonderry". */
function bare(name) {
  const [first] = name.split(/ \(| \/ /);
  return first[0].toUpperCase() + first.slice(1);
}

/** A city's names in all languages. Unknown ones are the English name. */
export function namesOfCity(place, english) {
  // Of several cities with one name, the time zone belongs to the largest.
  const zone =
    !place || place.featureCode === 'PPLC' || place.population > 800000 ? englishZones.get(english) : null;
  const names = {};
  for (const language of LANGUAGES) {
    const name = zones.get(language).get(zone) ?? tables.get(language).get(String(place?.cityId));
    if (name) names[language] = PLAIN[language]?.(name, place?.country) ?? bare(name);
  }
  const corrected = place && { ...correctionsFor(place), ...single.get(`${place.country} ${fold(english)}`) };
  return { ...names, ...corrected, en: english };
}

/** Languages in which the titles of a country's towns include "city": 津市, and 진주시, as 진주 alone means a pearl. */
const AS_CITY = {
  CN: ['ja', 'ko', 'zh'],
  JP: ['ja', 'ko', 'zh'],
  KR: ['ja', 'ko', 'zh'],
  TW: ['ja', 'ko', 'zh'],
  VN: ['zh'],
};

/** Pages of a town that follow from its names, for languages whose titles include "city". */
export function articlesOfCity({ cityId, country }, names) {
  const pages = (AS_CITY[country] ?? []).map((language) => {
    const source = tables.get(language).get(String(cityId)) ?? '';
    if (/(広域市|广域市|광역시)$/.test(source)) return [language, source];
    const isWhole = language !== 'ko' && /市$/.test(names[language]) && names[language] !== '四日市';
    return [language, isWhole ? names[language] : `${names[language]}${language === 'ko' ? '시' : '市'}`];
  });
  return Object.fromEntries(pages);
}

/** Reads a gettext file, which lists originals and translations by length and offset. */
function readMessages(bytes) {
  const number = (at) => bytes.readUInt32LE(at);
  const text = (table, i) => {
    const [length, start] = [number(table + 8 * i), number(table + 8 * i + 4)];
    return bytes.toString('utf8', start, start + length);
  };
  const messages = new Map();
  for (let i = 0; i < number(8); i++) messages.set(text(number(12), i), text(number(16), i));
  return messages;
}

function readZoneCities(language) {
  const file = `cldr-dates-full/main/${language}/timeZoneNames.json`;
  const { zone } = readJson(sources, file).main[language].dates.timeZoneNames;
  const cities = new Map();
  const walk = (node, name) => {
    if (node.exemplarCity) cities.set(name, node.exemplarCity);
    else for (const key in node) if (typeof node[key] === 'object') walk(node[key], `${name}/${key}`);
  };
  walk(zone, '');
  if (language === 'en') {
    // English lists only the cities whose names differ from the zone's.
    const german = readJson(sources, 'cldr-dates-full/main/de/timeZoneNames.json').main.de.dates.timeZoneNames
      .zone;
    const fill = (node, name) => {
      if (node.exemplarCity) {
        if (!cities.has(name)) cities.set(name, name.split('/').pop().replaceAll('_', ' '));
      } else for (const key in node) if (typeof node[key] === 'object') fill(node[key], `${name}/${key}`);
    };
    fill(german, '');
  }
  return cities;
}

import fs from 'node:fs';
import path from 'node:path';
import { Converter } from 'opencc-js';
import { authored, readJson, sources } from './files.mjs';
import { LANGUAGES } from './languages.mjs';

const simplify = Converter({ from: 'tw', to: 'cn' });
const corrections = readJson(authored, 'names/cities.json');

/** Names by GeoNames id, a table for each language. */
const tables = new Map(
  LANGUAGES.map((language) => {
    const locale = path.join(sources, 'debian/usr/share/locale', language, 'LC_MESSAGES/geonames.mo');
    return [language, fs.existsSync(locale) ? readMessages(fs.readFileSync(locale)) : new Map()];
  }),
);

/** City names of the time zones, by the English name. */
const zones = new Map(LANGUAGES.map((language) => [language, readZoneCities(language)]));
const englishZones = new Map([...zones.get('en')].map(([zone, city]) => [city, zone]));

/** A city's names in all languages. Corrections by hand win; where nothing is known, the English name serves. */
export function namesOfCity(id, english) {
  const zone = englishZones.get(english);
  const names = { en: english };
  for (const language of LANGUAGES) {
    if (language === 'en') continue;
    const name = zones.get(language).get(zone) ?? tables.get(language).get(String(id));
    if (name) names[language] = language === 'zh' ? simplify(name) : name;
  }
  return { ...names, ...corrections[english], ...corrections[id] };
}

/** Reads a gettext file: pairs of original and translation, each by length and place. */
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

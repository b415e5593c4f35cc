// Checks the authored lists of places: node geodata/check/places.mjs
// After a build of the borders it also compares every point with its country's outline.
import fs from 'node:fs';
import path from 'node:path';
import { countries } from '../lib/countries.mjs';
import { authored, readJson, work } from '../lib/files.mjs';
import { polygonsOf } from '../lib/geometry.mjs';
import { LANGUAGES } from '../lib/languages.mjs';

const lists = path.join(authored, 'places');
const outlines = path.join(work, 'states.json');

const SCRIPTS = {
  ja: /[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Han}]/u,
  ko: /\p{Script=Hangul}/u,
  ru: /\p{Script=Cyrillic}/u,
  zh: /\p{Script=Han}/u,
};
const FOREIGN = {
  ja: /[\p{Script=Hangul}\p{Script=Cyrillic}]/u,
  ko: /[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Cyrillic}]/u,
  ru: /[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Han}\p{Script=Hangul}]/u,
  zh: /[\p{Script=Hiragana}\p{Script=Hangul}\p{Script=Cyrillic}]/u,
};
const LATIN_ONLY = /^[\p{Script=Latin}\p{Script=Common}\p{Script=Inherited}]*$/u;
/** Names that every language writes in Latin letters or digits, such as "AT&T Stadium" or "Expo 2010". */
const LATIN_EVERYWHERE = /^[\p{Lu}\d][\p{Lu}\d&+.\- ]*$/u;
/** Lists of brands, whose names Russian writes in Latin letters. Without a Russian name the English one is used. */
const BRANDS = new Set(['airline-hubs.json', 'company-headquarters.json']);
/** Kinds of places whose names don't tell where they are. */
const IN_TOWNS = new Set(['placeofbirth', 'musician', 'athlete', 'corporation', 'movie_set']);
/**
 * Kilometres that a point may lie outside its country's simplified outline, such as piers, islets, bridges and summits
 * on borders.
 */
const TOLERANCE = 3;
/**
 * Places that may lie farther outside, with the kilometres: islets that the outlines leave out, and summits on borders.
 */
const EXCEPTIONS = readJson(authored, 'outline-exceptions.json');

const faults = [];
const fault = (where, text) => faults.push(`${where}: ${text}`);

function checkNames(where, names, required = LANGUAGES) {
  if (!names?.en) return fault(where, 'no English name');
  for (const [language, name] of Object.entries(names)) {
    if (!LANGUAGES.includes(language)) fault(where, `unknown language ${language}`);
    if (!name || name !== name.trim() || /\s{2}|[|~@*]/.test(name)) fault(where, `badly written: "${name}"`);
    const script = SCRIPTS[language];
    if (!script) {
      if (!LATIN_ONLY.test(name)) fault(where, `${language} in a foreign script: ${name}`);
    } else if (!script.test(name) && !LATIN_EVERYWHERE.test(name)) {
      fault(where, `${language} not in its own script: ${name}`);
    } else if (FOREIGN[language].test(name)) fault(where, `${language} mixes scripts: ${name}`);
  }
  for (const language of required) {
    if (!names[language]) fault(where, `no name in ${language}`);
  }
}

const codes = new Set(countries.map(({ code }) => code));
const files = fs.readdirSync(lists).filter((name) => name.endsWith('.json'));
const categories = files.map((file) => [file, readJson(lists, file)]);
const places = new Map();
for (const [file, { category, places: entries }] of categories) {
  for (const place of entries) {
    if (place.ref) continue;
    const where = `${file} ${place.key}`;
    if (places.has(place.key)) fault(where, 'key used twice');
    places.set(place.key, place);
    if (!/^[a-z0-9]+(-[a-z0-9]+)*$/.test(place.key)) fault(where, 'key is no slug');
    if (!(Math.abs(place.lat) <= 90 && Math.abs(place.lng) <= 180)) fault(where, 'coordinates out of range');
    if (!(place.score >= 0 && place.score <= 100)) fault(where, 'score out of range');
    for (const code of [place.country, place.also]) {
      if (code && !codes.has(code)) fault(where, `country ${code}?`);
    }
    checkNames(where, place.names, BRANDS.has(file) ? ['ja', 'ko', 'zh'] : Object.keys(SCRIPTS));
    if (IN_TOWNS.has(category.customType) && !place.town) fault(where, 'in which town?');
    if (!place.wikipedia?.en) fault(where, 'no English article');
  }
}

const topics = readJson(authored, 'place-topics.json');
for (const [topic, names] of Object.entries(topics)) checkNames(`topic ${topic}`, names);

const titles = new Set();
for (const [file, { category, places: entries }] of categories) {
  if (!topics[category.topic]) fault(file, `topic ${category.topic}?`);
  if (category.key !== path.basename(file, '.json')) fault(file, `key ${category.key}`);
  checkNames(file, category.titles);
  if (category.shorttitles) checkNames(file, category.shorttitles);
  if (titles.has(category.titles.en)) fault(file, `title ${category.titles.en} used twice`);
  titles.add(category.titles.en);
  const members = entries.map((entry) => (entry.ref ? places.get(entry.ref) : entry));
  members.forEach((place, i) => {
    if (!place) fault(file, `no place ${entries[i].ref}`);
  });
  const known = members.filter(Boolean);
  const distinct = (what, value) => {
    const seen = new Map();
    for (const place of known) {
      const text = value(place);
      if (seen.has(text)) fault(file, `${what} ${text} of both ${seen.get(text)} and ${place.key}`);
      seen.set(text, place.key);
    }
  };
  distinct('key', (place) => place.key);
  distinct('score', (place) => Math.fround(place.score));
  for (const language of LANGUAGES) {
    distinct(`${language} name`, ({ names }) => names[language] ?? names.en);
  }
  known.forEach((place, i) => {
    if (i > 0 && place.score > known[i - 1].score)
      fault(file, `${place.key} stands below a lesser known place`);
  });
}

const KM_PER_DEGREE = 111.2;

/** Kilometres from a point to a ring, 0 inside it; flat geometry is exact enough for the few kilometres that count. */
function distanceToRing(lat, lng, ring) {
  const shrink = Math.cos((lat * Math.PI) / 180);
  let inside = false;
  let nearest = Infinity;
  for (let i = 1; i < ring.length; i++) {
    const ax = (ring[i - 1][0] - lng) * shrink;
    const ay = ring[i - 1][1] - lat;
    const bx = (ring[i][0] - lng) * shrink;
    const by = ring[i][1] - lat;
    if (ay > 0 !== by > 0 && ax + (-ay / (by - ay)) * (bx - ax) > 0) inside = !inside;
    const length = (bx - ax) ** 2 + (by - ay) ** 2;
    const t = length === 0 ? 0 : Math.min(1, Math.max(0, -(ax * (bx - ax) + ay * (by - ay)) / length));
    nearest = Math.min(nearest, Math.hypot(ax + t * (bx - ax), ay + t * (by - ay)));
  }
  return inside ? 0 : nearest * KM_PER_DEGREE;
}

function checkCountries() {
  const rings = new Map();
  for (const { geometry, properties } of readJson(outlines).features) {
    if (!geometry) continue;
    for (const code of new Set([properties.adm0_a3, properties.gu_a3])) {
      if (!rings.has(code)) rings.set(code, []);
      rings.get(code).push(...polygonsOf(geometry).map(([outer]) => outer));
    }
  }
  for (const { key, lat, lng, country } of places.values()) {
    if (country === null) continue;
    const allowed = EXCEPTIONS[key] ?? TOLERANCE;
    let off = Infinity;
    for (const ring of rings.get(country) ?? []) {
      off = Math.min(off, distanceToRing(lat, lng, ring));
      if (off <= allowed) break;
    }
    if (off > allowed) fault(key, `${off.toFixed(1)} km outside ${country}`);
  }
}

const withOutlines = fs.existsSync(outlines);
if (withOutlines) checkCountries();

for (const text of faults) console.error(text);
console.log(
  `${categories.length} lists, ${places.size} places, ${faults.length} faults` +
    (withOutlines ? '' : '; no borders in the cache, countries not compared'),
);
process.exitCode = faults.length > 0 ? 1 : 0;

import fs from 'node:fs';
import path from 'node:path';
import { articleFields, articlesOfPlace } from '../lib/articles.mjs';
import { countries } from '../lib/countries.mjs';
import { extentOf } from '../lib/extents.mjs';
import { authored, packaged, readJson } from '../lib/files.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage, LANGUAGES } from '../lib/languages.mjs';
import { spreadScores } from '../lib/ranking.mjs';
import { countryId, namesOfCountry } from './countries.mjs';

/** File names of the pictures of sights. */
const pictures = new Set(fs.readdirSync(path.join(packaged, 'sights')));
const byCode = new Map(countries.map((country) => [country.code, country]));

/** Sights and themed places from the hand-written files in authored/places, one for each category. */
export function authoredPlaces() {
  const folder = path.join(authored, 'places');
  const lists = fs.readdirSync(folder).map((file) => readJson(folder, file));
  const locations = [];
  // What only the daily challenge needs to know, by id.
  const daily = { towns: {}, natural: [] };
  const categories = lists.map(({ category, places }) => {
    const own = places.filter(({ ref }) => !ref);
    const scores = spreadScores(own, ({ score }) => score);
    for (const place of own) {
      locations.push(toLocation(place, category, scores.get(place)));
      if (place.town) daily.towns[idOf('place', place.key)] = place.town;
      if (place.natural) daily.natural.push(idOf('place', place.key));
    }
    return {
      uuid: idOf('category', `places/${category.key}`),
      topic: category.topic,
      categoryType: category.categoryType,
      customType: category.customType,
      mapType: category.mapType,
      priority: category.priority,
      titles: category.titles,
      shorttitles: category.shorttitles,
      // A place in several lists is defined in one; the others refer to it.
      locations: places.map(({ key, ref }) => idOf('place', ref ?? key)),
    };
  });
  return { locations, categories, daily };
}

function toLocation(place, category, score) {
  const { key, lat, lng, country, also, names, subtitles, wikipedia } = place;
  const sight = category.categoryType === 'sights';
  const pictured = pictures.has(`${key}.svg`);
  const lands = [country, also].filter(Boolean).map((code) => byCode.get(code));
  const below = subtitles ?? (lands.length ? joinNames(lands.map(namesOfCountry)) : null);
  return {
    uuid: idOf('place', key),
    // Places with a picture can be guessed from it, as sights are.
    locationType: category.locationType ?? (sight || pictured ? 'sight' : 'place'),
    customLocationType: sight ? null : category.customType,
    adm0_a3: country,
    alt_adm0_a3: also ?? null,
    lat,
    lng,
    boundary: extentOf(place, category.key),
    influence_score: score,
    countryLocation: country ? countryId(country) : null,
    imageUrl: pictured ? `sights/${key}.svg` : null,
    ...inEachLanguage('title', names),
    ...(below && inEachLanguage('subtitle', below)),
    ...(wikipedia?.en && articleFields(articlesOfPlace(names, wikipedia))),
  };
}

/** Joins the names of both countries of a place on a border: "Canada, United States". */
function joinNames(names) {
  const joined = (language) =>
    names
      .map((each) => each[language] || each.en)
      .sort((a, b) => a.localeCompare(b, language))
      .join(', ');
  return Object.fromEntries(LANGUAGES.map((language) => [language, joined(language)]));
}

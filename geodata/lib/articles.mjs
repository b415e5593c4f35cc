import { authored, readJson } from './files.mjs';
import { LANGUAGES } from './languages.mjs';

// Names of encyclopedia pages. If a language has no page for a place, its field stays empty and the app opens the
// English one, which is better than a page about another place.

const byMap = readJson(authored, 'names/state-articles.json');
/** Names with accents that encyclopedias write and the map leaves out, by country and English name. */
const spellings = readJson(authored, 'names/spellings.json');

/** Names that include the kind of place: バーリ県, 바리현, 巴里省, Псковская область. */
const TELLS_KIND = {
  ja: /[県州省府都道]$|[^都]市$|地方$|共和国$|島$/,
  ko: /[도주현성]$|지역$|지방$|공화국$/,
  ru: /область$|край$|Республика/,
  zh: /[县州省府区郡邦]$|共和国$|地区$/,
};

/** The fields "wikipedia_de", "wikipedia_en" and so on. */
export function articleFields(pages) {
  if (!pages.en) throw new Error(`No English article: ${JSON.stringify(pages)}`);
  return Object.fromEntries(
    LANGUAGES.map((language) => [
      `wikipedia_${language}`,
      (pages[language] ?? '').replaceAll('’', "'") || null,
    ]),
  );
}

/**
 * Pages of a state. Most provinces share their name with their capital, so their page has a title like "Province of
 * Bari". `named` are the names on the map, `source` those of the source, which sometimes say the kind already.
 */
export function articlesOfState(mapType, named, source) {
  const { pages, oblasts, own = {} } = byMap[mapType] ?? {};
  const usual = Object.fromEntries(LANGUAGES.map((language) => [language, source?.[`name_${language}`]]));
  const pattern = oblasts && /область$/.test(usual.ru ?? '') ? oblasts : pages;
  const article = own[named.en];
  const isPlain = article ? !article.en || article.en === named.en : !pattern;
  if (isPlain) return { ...inLatin(named.en), ...clean(named), ...clean(usual), ...article };
  const spelling = spellings[source?.adm0_a3]?.[named.en];
  const telling = Object.entries(TELLS_KIND)
    .map(([language, kind]) => [
      language,
      [usual[language], named[language]].find((name) => kind.test(name ?? '')),
    ])
    .filter(([, name]) => name);
  const made = Object.entries(article ? {} : pattern).map(([language, text]) => [
    language,
    fill(text, bare(spelling ?? (named[language] || named.en)), language),
  ]);
  return { ...Object.fromEntries(telling), ...Object.fromEntries(made), ...article };
}

const clean = (names) => Object.fromEntries(Object.entries(names).filter(([, name]) => name));
/** Without "Oblast", which some names on the map include: "Kyiv Oblast". */
const bare = (name) => name.replace(/^[OÓ]blast'?(?: of| de| di)? | Oblast$/, '');

/** French leaves out a vowel: province d'Ancône. */
function fill(text, name, language) {
  const filled = text.replace('{}', () => name);
  return language === 'fr' ? filled.replace(/ de (?=[AEIOUYÉÈÂÎÖŒ])/i, " d'") : filled;
}

/**
 * Pages of a city or capital whose titles differ from its name. If the English title says which place is meant
 * ("Toledo, Spain"), the plain name is ambiguous in other languages too.
 */
export function articlesOfTown(names, pages = {}) {
  const isAmbiguous = pages.en !== names.en && pages.en?.startsWith(names.en);
  return isAmbiguous ? pages : { ...inLatin(names.en), ...names, ...pages };
}

/** Pages of a town that encyclopedias spell with marks of their own: Biên Hòa. */
export function spelledArticles(country, { en }) {
  const spelling = spellings[country]?.[en];
  return spelling ? { en: spelling, ...inLatin(spelling) } : {};
}

/** Languages with Latin letters use a place's English name unless they have one of their own. */
export const inLatin = (name) =>
  Object.fromEntries(['de', 'es', 'fr', 'it', 'nl', 'pt'].map((code) => [code, name]));

/**
 * Pages of a sight or themed place. Pages in other languages are assumed to have the place's name only if the English
 * one has: "Porte de l'enfer", for example, isn't about the gas crater. "Soho, London" is the app's own way to tell two
 * places apart.
 */
export function articlesOfPlace(names, pages) {
  const plain = (name) => name.replaceAll('’', "'");
  const isSame = plain(pages.en) === plain(names.en) && !names.en.includes(', ');
  return isSame ? articlesOfTown(names, pages) : pages;
}

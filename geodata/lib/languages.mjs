/** The languages in which places have names. */
export const LANGUAGES = ['de', 'en', 'es', 'fr', 'it', 'ja', 'ko', 'nl', 'pt', 'ru', 'zh'];

/**
 * Fields such as title_de and title_en. Languages without a name of their own get the English one. Apostrophes are
 * straight, as in the app's other texts.
 */
export function inEachLanguage(field, names) {
  if (!names.en) throw new Error(`No English name: ${JSON.stringify(names)}`);
  return Object.fromEntries(
    LANGUAGES.map((language) => [`${field}_${language}`, (names[language] || names.en).replaceAll('’', "'")]),
  );
}

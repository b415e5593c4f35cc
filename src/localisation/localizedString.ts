import 'dayjs/locale/de';
import 'dayjs/locale/es';
import 'dayjs/locale/fr';
import 'dayjs/locale/it';
import i18next, { type i18n } from 'i18next';
import { parseLanguage, preferredLanguages } from '@/platform/locale';
import { Logger } from '@/platform/logger';
import { extraTexts } from './extraTexts';
import { writeNumber } from './numbers';
import type { Translation, translationEn } from './translationEn';

const INTERFACE_LANGUAGES = ['de', 'en', 'fr', 'it', 'es'] as const;
export const DATA_LANGUAGES = [...INTERFACE_LANGUAGES, 'ja', 'ko', 'nl', 'pt', 'ru', 'zh'] as const;

export type InterfaceLanguage = (typeof INTERFACE_LANGUAGES)[number];
export type DataLanguage = (typeof DATA_LANGUAGES)[number];

type Entry = keyof typeof translationEn | keyof typeof extraTexts;
type PluralBase<E> = E extends `${infer Base}_other` ? Base : never;
/** Keys that are their own text in every language, so no table has them. */
type UntranslatedKey = 'Running' | 'Version' | 'Map Server Status';

/** Every key that has a text. Texts with a count are named without "_one" or "_other". */
export type TextKey =
  Exclude<Entry, `${PluralBase<Entry>}_${'one' | 'other'}`> | PluralBase<Entry> | UntranslatedKey;

/** A key that is only known at run time may be any text; one that is written in the code must be a `TextKey`. */
type CheckedKey<K extends string> = Record<never, never> extends Record<K, 1> ? K : TextKey;

/** The device's preferred languages at the last look, and the languages that were chosen by them. */
let match: { preferred: readonly string[]; interface: InterfaceLanguage; data: DataLanguage } | undefined;

/** The first preferred language that is available, whatever its region or script. */
function bestMatch<L extends string>(preferred: readonly string[], available: readonly L[]): L | undefined {
  for (const tag of preferred) {
    const language = tag.split('-')[0]?.toLowerCase();
    const found = available.find((candidate) => candidate === language);
    if (found) return found;
  }
  return undefined;
}

function deviceMatch() {
  const preferred = preferredLanguages();
  if (match?.preferred !== preferred) {
    match = {
      preferred,
      interface: bestMatch(preferred, INTERFACE_LANGUAGES) ?? 'en',
      data: bestMatch(preferred, DATA_LANGUAGES) ?? 'en',
    };
  }
  return match;
}

/** The interface language as a locale, for dates and numbers. */
export function getLocale(): InterfaceLanguage {
  return deviceMatch().interface;
}

/** The interface language with the region in which the player writes it, such as "en-GB", for dates. */
export const getDateLocale = (): string =>
  preferredLanguages().find((tag) => parseLanguage(tag)?.language === getLocale()) ?? getLocale();

/** The interface language as a language code, for the online service and texts in several languages. */
export function getLanguage(): InterfaceLanguage {
  return deviceMatch().interface;
}

/** The language in which places are named until the player chooses another one. */
export function getDataDeviceLanguage(): DataLanguage {
  return deviceMatch().data;
}

/** All texts of a language under the keys that the lookup asks for. */
function allTexts(code: InterfaceLanguage, table: Translation): Record<string, string> {
  const all: Record<string, string> = Object.assign(Object.create(null), table);
  for (const [key, text] of Object.entries(extraTexts)) all[key] = text[code];
  // French, Italian and Spanish have the plural form "many" for whole millions, which has the same text as "other".
  for (const key of Object.keys(all))
    if (key.endsWith('_other')) all[`${key.slice(0, -'other'.length)}many`] = all[key];
  return all;
}

/** Only the table of the player's language is loaded. */
const tables: Record<InterfaceLanguage, () => Promise<Translation>> = {
  de: async () => (await import('./translationDe')).translationDe,
  en: async () => (await import('./translationEn')).translationEn,
  fr: async () => (await import('./translationFr')).translationFr,
  it: async () => (await import('./translationIt')).translationIt,
  es: async () => (await import('./translationEs')).translationEs,
};

let texts: Readonly<Record<string, string>>;
let runtime: i18n;

/** Loads the texts of a language. Only store pictures change it later, as they show every language in one run. */
export async function setInterfaceLanguage(code: InterfaceLanguage): Promise<void> {
  texts = allTexts(code, await tables[code]());
  runtime = i18next.createInstance();
  await runtime.init({
    lng: code,
    // Adding the texts later would copy them, which takes longer than all the rest.
    resources: { [code]: { translation: texts } },
    initAsync: false,
    // Keys may contain ":" and ".".
    keySeparator: false,
    nsSeparator: false,
    returnEmptyString: false,
    // Values are inserted as they are; React escapes by itself.
    interpolation: { escapeValue: false },
  });
}

// The language stays the same until the page is reloaded, even if that of the device changes. Modules that look up
// texts while they load wait for this one.
await setInterfaceLanguage(getLanguage());

/** Hebrew, Arabic and other scripts that are written from right to left. */
const RIGHT_TO_LEFT = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC]/;

/** Isolates names in such scripts, which would change the direction of the words around them. */
const isolate = (value: string | number) =>
  typeof value === 'string' && RIGHT_TO_LEFT.test(value) ? `\u2068${value}\u2069` : value;

/**
 * The text of a key in the interface language. `values` replace its "{{name}}" places, and a number named `count`
 * chooses the plural form. A key without a text is returned itself.
 */
export function localizedString<K extends string>(
  key: K & CheckedKey<K>,
  values?: Readonly<Record<string, string | number>>,
): string {
  const count = typeof values?.count === 'number' ? values.count : undefined;
  // Most texts need no values, and a screen asks for hundreds, so they are looked up directly.
  const plain = count === undefined ? texts[key] : undefined;
  if (plain && !plain.includes('{{')) return plain;
  try {
    const replace = Object.fromEntries(
      Object.entries(values ?? {}).map(([name, value]) => [name, isolate(value)]),
    );
    if (count !== undefined) replace.count = writeNumber(count, runtime.language);
    return runtime.t(key, { count, replace, nest: false });
  } catch (error) {
    Logger.log('[APP] localizedString:error', error instanceof Error ? error.message : error);
    return key;
  }
}

/** A value after its name: "Locations: 5". French puts a space before the colon, at which no line may end. */
export const labelled = (label: string, value: string): string =>
  `${label}${runtime.language === 'fr' ? '\u00a0' : ''}: ${value}`;

/** Chooses the interface language among the translations that data contain, else English. */
export function getStringFromLocalizedString(
  text: string | Readonly<Record<string, string | undefined>> | null | undefined,
): string | null {
  if (!text || typeof text === 'string') return text || null;
  return text[getLanguage()] || text.en || null;
}

import type { DataLanguage } from '@/localisation/localizedString';
import { parseLanguage, preferredLanguages } from '@/platform/locale';
import { Logger } from '@/platform/logger';

/** How a region writes texts that are stored in simplified characters. */
interface Usage {
  /** Pairs: a simplified character, then the traditional one. */
  characters: string;
  /** Names that differ by more than single characters, as patterns. */
  names: Readonly<Record<string, string | undefined>>;
}

/** Converts a text to traditional characters; null for readers of simplified ones. */
let write: ((text: string) => string) | null = null;

/** The region whose traditional characters the reader uses; null for readers of simplified ones. */
function getRegion(): 'taiwan' | 'hongkong' | null {
  const chinese = preferredLanguages().find((tag) => /^zh\b/i.test(tag));
  const locale = parseLanguage(chinese ?? 'zh');
  if (locale?.script !== 'Hant') return null;
  return locale.region === 'HK' || locale.region === 'MO' ? 'hongkong' : 'taiwan';
}

/** Loads the conversion table for readers of traditional characters. If that fails they see simplified ones. */
export async function loadReadersScript(): Promise<void> {
  const region = getRegion();
  try {
    write = region && createWriter((await import('./traditionalChinese.json')).default[region]);
  } catch (error) {
    Logger.warn('[DATA] no traditional characters', error);
  }
}

/** Converts a text of the world to the characters of the reader's region. */
export const inReadersScript = (text: string, language: DataLanguage): string =>
  language === 'zh' && write ? write(text) : text;

/** The locale by which the browser chooses the shapes of the characters in place names. */
export function getNameLocale(language: DataLanguage): string {
  const region = language === 'zh' ? getRegion() : null;
  return region ? { taiwan: 'zh-TW', hongkong: 'zh-HK' }[region] : language;
}

function createWriter({ characters, names }: Usage): (text: string) => string {
  const forms = new Map(Array.from(characters.matchAll(/(.)(.)/gu), ([, from, to]) => [from, to]));
  // The longest first: "Niger" stands in "Nigeria".
  const patterns = Object.keys(names).sort((a, b) => b.length - a.length);
  const name = new RegExp(patterns.join('|'), 'g');
  const known = new Map<string, string>();
  return (text) => {
    let written = known.get(text);
    if (written === undefined) {
      const named = text.replace(name, (found) => names[found] ?? names[`^${found}$`] ?? found);
      written = Array.from(named, (character) => forms.get(character) ?? character).join('');
      known.set(text, written);
    }
    return written;
  };
}

import { getLanguage } from '@/localisation/localizedString';

/** Gives the text in the interface language, otherwise in English, otherwise in any language. */
export function pickLocalized(texts: Readonly<Record<string, string>> | null | undefined): string | null {
  if (!texts) return null;
  return texts[getLanguage()] || texts.en || Object.values(texts).find(Boolean) || null;
}

import { getLanguage } from '@/localisation/localizedString';

/** The entry in the interface language, else the English one, else any. */
export function pickLocalized(texts: Readonly<Record<string, string>> | null | undefined): string | null {
  if (!texts) return null;
  return texts[getLanguage()] || texts.en || Object.values(texts).find(Boolean) || null;
}

import { AppSettings } from '@/core/settings/AppSettings';
import type { DataLanguage } from '@/localisation/localizedString';
import { inReadersScript } from './chineseScript';

type Translated<Name extends string> = { readonly [Field in `${Name}_${DataLanguage}`]: string | null };

/** A record's text in a data language, the player's unless another one is named, else in English. */
export function inDataLanguage<Name extends string>(
  record: Translated<Name>,
  name: Name,
  language = AppSettings.getDataLanguage(),
): string {
  return inReadersScript(record[`${name}_${language}`] || record[`${name}_en`] || '', language);
}

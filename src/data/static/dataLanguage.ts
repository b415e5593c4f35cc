import { AppSettings } from '@/core/settings/AppSettings';
import type { DataLanguage } from '@/localisation/localizedString';

type Translated<Name extends string> = { readonly [Field in `${Name}_${DataLanguage}`]: string | null };

/** A record's text in the player's data language, else in English. */
export function inDataLanguage<Name extends string>(record: Translated<Name>, name: Name): string {
  return record[`${name}_${AppSettings.getDataLanguage()}`] || record[`${name}_en`] || '';
}

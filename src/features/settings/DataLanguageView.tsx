/*
 * Lists the available languages as rows, marks the chosen one and stores a pressed one through
 * `AppSettings`.
 */
import checkmark from '@/assets/checkmark.svg';
import { staticData } from '@/core/look/staticData';
import { AppSettings } from '@/core/settings/AppSettings';
import { CardGroup, CardRow } from '@/kit/CardList';
import { withClick } from '@/kit/withClick';
import type { DataLanguage } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';

/**
 * `Object.entries` types its keys as plain strings, so the cast restores the language type that
 * the setter takes.
 */
const languages = Object.entries(staticData.DATA_LANGUAGES) as [DataLanguage, string][];

/** Selects the language of place names. Each language is shown by its own name. */
export function DataLanguageView() {
  // The result is not used. The call subscribes to the setting, so that a change renders the list
  // again and moves the check mark; the value itself is read through `AppSettings`.
  useAppSelector((state) => state.settings.DATA_LANGUAGE);
  const chosen = AppSettings.getDataLanguage();
  return (
    <CardGroup>
      {languages.map(([code, name]) => (
        <CardRow
          key={code}
          title={name}
          pressed={code === chosen}
          accessory={code === chosen && <img src={checkmark} alt="" height={16} />}
          onPress={withClick(() => AppSettings.setDataLanguage(code))}
          testID={`screens/data_language/${code}`}
        />
      ))}
    </CardGroup>
  );
}

import type { SettingKey, Settings } from '@/core/settings/AppSettings';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { Switch } from './Switch';
import { withClick } from './withClick';

/** A row with a setting that can be on or off. */
export interface SwitchRow {
  key: { [K in SettingKey]: Settings[K] extends boolean | null ? K : never }[SettingKey];
  title: TextKey;
  subtitle?: TextKey;
  setValue: (on: boolean) => void;
}

export const testIdOf = (key: string) => `screens/settings/${key}`;

/** The switch of such a row. It shows the stored value, even when a change was refused. */
export function SettingSwitch({ row: { key, title, setValue } }: { row: SwitchRow }) {
  const value = useAppSelector((state) => state.settings[key]);
  return (
    <Switch
      value={value === true}
      onValueChange={withClick(setValue)}
      accessibilityLabel={localizedString(title)}
      testID={testIdOf(key)}
    />
  );
}

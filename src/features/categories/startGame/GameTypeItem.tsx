/*
 * Offers four pictured options for the country mode and stores the chosen one in the settings. The
 * selected value is read back from the store, so the control follows the setting wherever it is
 * changed.
 */
import capitals from '@/assets/CountryModeCapitals.svg';
import flags from '@/assets/CountryModeFlags.svg';
import hybrid from '@/assets/CountryModeHybrid.svg';
import names from '@/assets/CountryModeNames.svg';
import { Test } from '@/core/build/testIdentifiers';
import { CountryModes } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { SegmentedControl } from '@/kit/SegmentedControl';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';

/**
 * The order here is the order on screen. Each value also becomes part of a translation key and a
 * test identifier, so a changed enum value needs matching texts and tests.
 */
const MODES = [
  { value: CountryModes.COUNTRY, image: names },
  { value: CountryModes.HYBRID, image: hybrid },
  { value: CountryModes.FLAG, image: flags },
  { value: CountryModes.CAPITAL, image: capitals },
];

/** Chooses whether questions show a country's name, flag or capital. */
export function GameTypeItem() {
  const countryMode = useAppSelector((state) => state.settings.COUNTRY_MODE);
  return (
    <SegmentedControl
      plain
      options={MODES.map(({ value, image }) => ({
        value,
        image,
        title: localizedString(`country_mode_${value}`),
        testID: `${Test.ID.COUNTRY_MODE}_${value}`,
      }))}
      selectedValue={countryMode}
      onValueChange={withClick(GameSettings.setCountryMode)}
    />
  );
}

import { MapSettings } from '@/core/settings/MapSettings';
import { CardRow } from '@/kit/CardList';
import { SegmentedControl } from '@/kit/SegmentedControl';
import { SettingSwitch, type SwitchRow } from '@/kit/SettingSwitch';
import { Slider } from '@/kit/Slider';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { getMapVersionOptions } from '@/map/mapVersionOptions';
import { useAppSelector } from '@/store/hooks';

export function SettingsSwitchItem({ row }: { row: SwitchRow }) {
  return (
    <CardRow
      title={localizedString(row.title)}
      subtitle={row.subtitle && localizedString(row.subtitle)}
      accessory={<SettingSwitch row={row} />}
    />
  );
}

interface SoundProps {
  row: SwitchRow;
  volumeSetting: 'SOUND_VOLUME' | 'BACKGROUND_VOLUME';
  setVolume: (volume: number) => void;
}

/** A switch with a volume below it. The volume changes when the player releases the slider. */
export function SoundSwitchItem({ row, volumeSetting, setVolume }: SoundProps) {
  const volume = useAppSelector((state) => state.settings[volumeSetting]);
  const label = localizedString(row.title);
  return (
    <CardRow title={label} accessory={<SettingSwitch row={row} />}>
      <Slider value={volume} maximumValue={100} onSlidingComplete={setVolume} accessibilityLabel={label} />
    </CardRow>
  );
}

/** Selects one of the two map styles. */
export function MapVersionItem() {
  const version = useAppSelector((state) => state.settings.MAP_VERSION);
  return (
    <CardRow title={localizedString('Map Version')}>
      <SegmentedControl
        plain
        options={getMapVersionOptions()}
        selectedValue={version}
        onValueChange={withClick(MapSettings.setMapVersion)}
      />
    </CardRow>
  );
}

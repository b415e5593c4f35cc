import { MapSettings } from '@/core/MapSettings';
import { CardRow } from '@/kit/CardList';
import { SegmentedControl } from '@/kit/SegmentedControl';
import { Slider } from '@/kit/Slider';
import { Switch } from '@/kit/Switch';
import { withClick } from '@/kit/withClick';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { getMapVersionOptions } from '@/map/mapVersionOptions';
import { useAppSelector } from '@/store/hooks';
import type { SwitchRow } from './switchRows';

export const testIdOf = (key: string) => `screens/settings/${key}`;

/** The switch shows what is stored, also when a change is refused. */
export function SettingsSwitchItem({ row: { key, title, subtitle, setValue } }: { row: SwitchRow }) {
  const value = useAppSelector((state) => state.settings[key]);
  const label = localizedString(title);
  return (
    <CardRow
      title={label}
      subtitle={subtitle && localizedString(subtitle)}
      accessory={
        <Switch
          value={value}
          onValueChange={withClick(setValue)}
          accessibilityLabel={label}
          testID={testIdOf(key)}
        />
      }
    />
  );
}

interface SoundProps {
  title: TextKey;
  setting: 'SOUND_ON' | 'BACKGROUND_SOUND_ON';
  setOn: (on: boolean) => void;
  volumeSetting: 'SOUND_VOLUME' | 'BACKGROUND_VOLUME';
  setVolume: (volume: number) => void;
}

/** A switch with the volume below. The volume is stored, and heard, once the thumb is let go. */
export function SoundSwitchItem({ title, setting, setOn, volumeSetting, setVolume }: SoundProps) {
  const on = useAppSelector((state) => state.settings[setting]);
  const volume = useAppSelector((state) => state.settings[volumeSetting]);
  const label = localizedString(title);
  return (
    <CardRow
      title={label}
      accessory={<Switch value={on} onValueChange={withClick(setOn)} accessibilityLabel={label} />}
    >
      <Slider value={volume} maximumValue={100} onSlidingComplete={setVolume} accessibilityLabel={label} />
    </CardRow>
  );
}

/** The two looks of the map. */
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

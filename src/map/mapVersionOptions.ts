import mapColor from '@/assets/map_color.svg';
import mapPlain from '@/assets/map_plain.svg';
import { Test } from '@/core/build/testIdentifiers';
import { MapVersion } from '@/core/enumerations';
import type { SegmentOption } from '@/kit/SegmentedControl';
import { localizedString } from '@/localisation/localizedString';

/** The two looks of the map, as options for the player. */
export const getMapVersionOptions = (): SegmentOption<MapVersion>[] => [
  {
    value: MapVersion.COLOR,
    title: localizedString('Colored'),
    image: mapColor,
    testID: `${Test.ID.MAP_VERSION}_COLOR`,
  },
  {
    value: MapVersion.PLAIN,
    title: localizedString('Plain'),
    image: mapPlain,
    testID: `${Test.ID.MAP_VERSION}_PLAIN`,
  },
];

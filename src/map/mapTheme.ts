import { MapVersion } from '@/core/enumerations';
import type { MapColors } from '@/core/geo/MapConstants';
import type { MapDisplaySettings, MapTheme } from '@/core/settings/MapSettings';

/** Changes of the map's look that an online round asks for. */
export interface MapThemeOverride {
  settings?: Partial<MapDisplaySettings> | null;
  colors?: Partial<MapColors> | null;
}

const COLOR = /^(#([\da-f]{3}){1,2}|rgba?\((\s*[\d.]+\s*,){2,3}\s*[\d.]+\s*\)|transparent)$/i;

const isColor = (value: unknown) => typeof value === 'string' && COLOR.test(value);

const isSetting = (field: string, value: unknown) =>
  field === 'mapVersion' ? Object.values<unknown>(MapVersion).includes(value) : typeof value === 'boolean';

function isMapColor(field: string, value: unknown): boolean {
  if (field === 'COLORED_MAP_COLORS') return Array.isArray(value) && value.length > 0 && value.every(isColor);
  return isColor(value) || (field === 'LINE' && value === '');
}

/** Replaces single fields of a look. The new values may come from another device, so invalid ones are left out. */
export function overlayMapTheme(base: MapTheme, override: MapThemeOverride | null | undefined): MapTheme {
  return {
    settings: overlay(base.settings, override?.settings, isSetting),
    colors: overlay(base.colors, override?.colors, isMapColor),
  };
}

function overlay<T extends object>(
  base: T,
  changes: Partial<T> | null | undefined,
  accepts: (field: string, value: unknown) => boolean,
): T {
  const accepted = Object.entries(changes ?? {}).filter(
    ([field, value]) => field in base && accepts(field, value),
  );
  return { ...base, ...Object.fromEntries(accepted) };
}

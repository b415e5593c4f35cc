import type { CSSProperties } from 'react';
import flagWidths from './flagWidths.json';
import sharedFlags from './sharedFlags.json';

/** The width of each flag at this height. The pictures themselves are packaged as "flags/<key>.png". */
const HEIGHT = 270;
const widths: Readonly<Record<string, number | undefined>> = flagWidths;

/** Two keys differ from the country's code. */
const KEYS: Readonly<Record<string, string | undefined>> = { in: 'ind', do: 'dom' };

const base = import.meta.env?.BASE_URL ?? '/';

export interface Flag {
  address: string;
  /** Only the ratio of width and height matters. */
  height: number;
  width: number;
}

/** The flag of a country by its two-letter code, in upper or lower case. */
export function getFlag(isoCode: string | null | undefined): Flag | null {
  const code = isoCode?.toLowerCase() ?? '';
  const key = KEYS[code] ?? code;
  const width = widths[key];
  return width === undefined ? null : { address: `${base}flags/${key}.png`, height: HEIGHT, width };
}

/** Whether another country or territory has the same flag. */
export const isFlagShared = (isoCode: string | null): boolean =>
  sharedFlags.includes(isoCode?.toLowerCase() ?? '');

interface CountryFlagProps {
  isoCode: string;
  /** The height to draw, in points. */
  size: number;
  style?: CSSProperties;
}

/**
 * Draws nothing for a code without a flag. The flag is a background, because an `img` would show the last country's flag
 * until this one has loaded.
 */
export function CountryFlag({ isoCode, size, style }: CountryFlagProps) {
  const flag = getFlag(isoCode);
  if (!flag) return null;
  const width = (size / flag.height) * flag.width;
  const background = `url(${flag.address}) 0 0 / 100% 100%`;
  return <div style={{ flex: 'none', width, height: size, background, ...style }} />;
}

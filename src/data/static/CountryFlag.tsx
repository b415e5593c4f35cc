import type { CSSProperties } from 'react';

/** All flags are measured at this height. */
const HEIGHT = 270;

export function getFlag(
  _isoCode: string | null | undefined,
): { height: number; width: number; address: string } | null {
  return null;
}

/** The flag of a country by its two-letter code; nothing for a code without one. */
export function CountryFlag({
  isoCode,
  size,
  style,
}: {
  isoCode: string;
  size: number;
  style?: CSSProperties;
}) {
  const flag = getFlag(isoCode);
  if (!flag) return null;
  return <img src={flag.address} alt="" height={size} width={(size / HEIGHT) * flag.width} style={style} />;
}

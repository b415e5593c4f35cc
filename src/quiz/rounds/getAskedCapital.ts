import { CountryModes } from '@/core/enumerations';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

/** The capital that stands for a country when countries are asked for by their capitals. Null for any other place. */
export const getAskedCapital = (
  location: QVStaticLocation | null,
  countryMode: CountryModes,
): QVStaticLocation | null =>
  countryMode === CountryModes.CAPITAL ? (location?.capitalLocation ?? null) : null;

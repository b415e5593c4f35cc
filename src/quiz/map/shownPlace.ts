import { CountryModes, LocationTypes } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

/** What stands for a location on the map: where countries are asked for by their capitals, the capital. */
export function getShownPlace(
  location: QVStaticLocation,
  countryMode: CountryModes,
): { title: string; coordinate: Coordinate } {
  const isCountry = location.locationType === LocationTypes.COUNTRY;
  const capital = countryMode === CountryModes.CAPITAL && isCountry ? location.capitalLocation : null;
  return capital
    ? { title: `${capital.title} (${location.title})`, coordinate: capital.getCoordinates() }
    : { title: location.title, coordinate: location.getCoordinates() };
}

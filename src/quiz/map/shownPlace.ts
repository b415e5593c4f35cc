import type { CountryModes } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getAskedCapital } from '../rounds/getAskedCapital';

/**
 * The place that is marked on the map: the location itself, or its capital if countries are asked for by their
 * capitals.
 */
export function getShownPlace(
  location: QVStaticLocation,
  countryMode: CountryModes,
): { title: string; coordinate: Coordinate } {
  const capital = getAskedCapital(location, countryMode);
  return capital
    ? { title: `${capital.title} (${location.title})`, coordinate: capital.getCoordinates() }
    : { title: location.title, coordinate: location.getCoordinates() };
}

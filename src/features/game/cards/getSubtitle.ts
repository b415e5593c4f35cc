import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

/** What stands under a name; not the country of a capital, which would give the answer away. */
export function getSubtitle({ subtitle, countryLocation }: QVStaticLocation): string | null {
  return subtitle && subtitle !== countryLocation?.title ? subtitle : null;
}

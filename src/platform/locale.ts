/** The player's preferred languages, the best one first. The browser gives the same list until it changes. */
export function preferredLanguages(): readonly string[] {
  return globalThis.navigator?.languages ?? [];
}

/** All other regions use kilometres. */
const REGIONS_WITH_MILES = ['US', 'LR', 'MM'];

/** Parses a language tag. Gives undefined for the invalid ones that some systems have. */
export function parseLanguage(tag: string): Intl.Locale | undefined {
  try {
    return new Intl.Locale(tag).maximize();
  } catch {
    return undefined;
  }
}

/** Whether the device's region uses the metric system. A language without a region counts for its largest one. */
export function usesMetricSystem(): boolean {
  const region = parseLanguage(globalThis.navigator?.language)?.region;
  return !region || !REGIONS_WITH_MILES.includes(region);
}

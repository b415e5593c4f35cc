/** Language tags that the user prefers, best first. The browser gives the same list until it changes. */
export function preferredLanguages(): readonly string[] {
  return globalThis.navigator?.languages ?? [];
}

/** Everywhere else distances are kilometres. */
const REGIONS_WITH_MILES = ['US', 'LR', 'MM'];

/** The parts of a language tag that the device gave. Some systems give tags that no rule allows: they have none. */
export function parseLanguage(tag: string): Intl.Locale | undefined {
  try {
    return new Intl.Locale(tag).maximize();
  } catch {
    return undefined;
  }
}

/** Whether the device's region measures in metres. A language without a region counts for its largest one. */
export function usesMetricSystem(): boolean {
  const region = parseLanguage(globalThis.navigator?.language)?.region;
  return !region || !REGIONS_WITH_MILES.includes(region);
}

/** Language tags that the user prefers, best first. The browser gives the same list until it changes. */
export function preferredLanguages(): readonly string[] {
  return globalThis.navigator?.languages ?? [];
}

/** Everywhere else distances are kilometres. */
const REGIONS_WITH_MILES = ['US', 'LR', 'MM'];

/** Whether the device's region measures in metres. A language without a region counts for its largest one. */
export function usesMetricSystem(): boolean {
  const language = globalThis.navigator?.language;
  const region = language ? new Intl.Locale(language).maximize().region : undefined;
  return !region || !REGIONS_WITH_MILES.includes(region);
}

/**
 * Changes the configuration of all running apps without a new version. It has the form of `AppConstants.CONFIGURATION`;
 * list only the values that differ. Everybody can read it, so it must contain no secrets.
 */
export const remoteConfiguration: Record<string, unknown> = {};

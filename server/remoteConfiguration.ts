/**
 * Values that change the built-in configuration of all running apps without a new version. The shape is
 * that of `AppConstants.CONFIGURATION`; give only what changes. Never put secrets here.
 */
export const remoteConfiguration: Record<string, unknown> = {};

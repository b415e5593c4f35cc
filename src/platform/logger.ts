type Write = (message: string, ...values: unknown[]) => void;

const silent: Write = () => {};

// Optional, because scripts outside the bundler use this module too.
const env: Partial<ImportMetaEnv> = import.meta.env ?? {};
const speaks =
  env.MODE !== 'test' && (env.DEV === true || (env.VITE_RELEASE_VERSION || 'RELEASE') !== 'RELEASE');

/**
 * The app's log: the browser's console while developing and in test builds, silence in a release and in tests.
 * A message begins with its area, then names class and method: "[SETTINGS] SettingsManager:error".
 */
export const Logger: Record<'log' | 'warn' | 'error' | 'info', Write> = speaks
  ? { log: console.log, warn: console.warn, error: console.error, info: console.info }
  : { log: silent, warn: silent, error: silent, info: silent };

type Write = (message: string, ...values: unknown[]) => void;

const silent: Write = () => {};

// Scripts outside the bundler don't have these variables.
const env: Partial<ImportMetaEnv> = import.meta.env ?? {};
const speaks =
  env.MODE !== 'test' && (env.DEV === true || (env.VITE_RELEASE_VERSION || 'RELEASE') !== 'RELEASE');

/**
 * Writes to the browser's console in development and in test builds, and nothing in releases and tests. A message
 * begins with its area, class and method: "[SETTINGS] SettingsManager:error".
 */
export const Logger: Record<'log' | 'warn' | 'error' | 'info', Write> = speaks
  ? { log: console.log, warn: console.warn, error: console.error, info: console.info }
  : { log: silent, warn: silent, error: silent, info: silent };

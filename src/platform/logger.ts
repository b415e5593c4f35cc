type Write = (message: string, ...values: unknown[]) => void;

const silent: Write = () => {};

// Optional, because scripts outside the bundler use this module too.
const speaks = import.meta.env?.DEV === true && import.meta.env.MODE !== 'test';

/**
 * The app's log: the browser's console while developing, silence in built apps and tests.
 * A message begins with its area, then names class and method: "[SETTINGS] SettingsManager:error".
 */
export const Logger: Record<'log' | 'warn' | 'error' | 'info', Write> = speaks
  ? { log: console.log, warn: console.warn, error: console.error, info: console.info }
  : { log: silent, warn: silent, error: silent, info: silent };

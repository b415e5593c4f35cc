interface Signals {
  doNotTrack?: string | null;
  globalPrivacyControl?: boolean;
}

/** Whether the player has asked websites not to track them, in the browser's settings. */
export function declinesTracking(): boolean {
  const { doNotTrack, globalPrivacyControl }: Signals = globalThis.navigator ?? {};
  return doNotTrack === '1' || globalPrivacyControl === true;
}

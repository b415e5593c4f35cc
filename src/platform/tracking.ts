interface Signals {
  doNotTrack?: string | null;
  globalPrivacyControl?: boolean;
}

/** Whether the player has told the browser that nobody shall follow what they do. */
export function declinesTracking(): boolean {
  const { doNotTrack, globalPrivacyControl }: Signals = globalThis.navigator ?? {};
  return doNotTrack === '1' || globalPrivacyControl === true;
}

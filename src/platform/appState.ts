/** Whether the app is in front of the player. */
export type AppState = 'active' | 'background' | 'inactive';

/** A browser only has two states; "inactive" comes from native shells. */
export function getAppState(): AppState {
  return typeof document !== 'undefined' && document.visibilityState === 'hidden' ? 'background' : 'active';
}

export function onAppStateChange(run: (state: AppState) => void): () => void {
  // Scripts and tests have no page.
  if (typeof document === 'undefined') return () => {};
  const report = () => run(getAppState());
  document.addEventListener('visibilitychange', report);
  return () => document.removeEventListener('visibilitychange', report);
}

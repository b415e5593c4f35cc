import type { AppState } from '@/platform/appState';
import { loadPatiently } from '@/platform/connectivity';
import { runWhenIdle } from '@/platform/idle';
import { Logger } from '@/platform/logger';
import type { Dispatch, GetState } from '@/store/store';

/** What a feature does besides its screens, which are listed in `routes.tsx`. */
export interface Feature {
  /** Called once after the first screen has opened. */
  start?(dispatch: Dispatch, getState: GetState): unknown;
  followAppState?(state: AppState): void;
}

/** The features that do something by themselves. They load after the first screen. */
const loaders: Record<string, () => Promise<Feature>> = {
  online: async () => (await import('@/features/online/feature')).feature,
  daily: async () => (await import('@/features/daily/feature')).feature,
};

const running: Feature[] = [];

/**
 * Loads and starts all features one after the other. Errors are logged and don't affect the others. Code that doesn't
 * come is loaded later.
 */
export function startFeatures(dispatch: Dispatch, getState: GetState): Promise<void> {
  const start = async ([name, load]: [string, () => Promise<Feature>]) => {
    try {
      const feature = await loadPatiently(load);
      running.push(feature);
      await feature.start?.(dispatch, getState);
    } catch (error) {
      Logger.error(`[APP] feature failed: ${name}`, error);
    }
  };
  return runWhenIdle(Object.entries(loaders).map((entry) => () => void start(entry)));
}

export function notifyFeatures(state: AppState): void {
  for (const feature of running) feature.followAppState?.(state);
}

import type { AppState } from '@/platform/appState';
import { runWhenIdle } from '@/platform/idle';
import { Logger } from '@/platform/logger';
import type { Dispatch, GetState } from '@/store/store';

/** What a feature does beside showing its screens, which stand in `routes.tsx`. */
export interface Feature {
  /** Runs once, after the first screen has opened. */
  start?(dispatch: Dispatch, getState: GetState): unknown;
  followAppState?(state: AppState): void;
}

/** One line a feature that has something to do by itself. None is part of the first load. */
const loaders: Record<string, () => Promise<Feature>> = {
  online: async () => (await import('@/features/online/feature')).feature,
  daily: async () => (await import('@/features/daily/feature')).feature,
};

const running: Feature[] = [];

/** Loads and starts all features, one after the other. Those that fail are logged and left behind. */
export function startFeatures(dispatch: Dispatch, getState: GetState): Promise<void> {
  const start = async ([name, load]: [string, () => Promise<Feature>]) => {
    try {
      const feature = await load();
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

import type { ComponentType } from 'react';

/** What a test build does differently from a release. */
interface TestBuild {
  /** Prepares learning progress before the app reads it. */
  prepareProgress(): void;
  /** Prepares everything else before the first screen. */
  prepare(): void;
  /** Opens the variant's first view. "stop" means that no other one should open. */
  showFirstView(): 'stop' | undefined;
  /** Shows the scenes of the store pictures. */
  ScreenshotsScreen: ComponentType;
}

/**
 * Empty in a release, which doesn't contain the rest of this folder. `install.ts` fills it before anything is drawn.
 */
export const testBuild: Partial<TestBuild> = {};

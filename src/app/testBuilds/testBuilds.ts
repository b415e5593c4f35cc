import type { ComponentType } from 'react';

/** What a test build does differently from the release. */
interface TestBuild {
  /** Sets up learning progress, before anything is derived from it. */
  prepareProgress(): void;
  /** Everything else that has to be there before the first screen. */
  prepare(): void;
  /** "stop": the variant has chosen the first screen itself. */
  showFirstView(): 'stop' | undefined;
  /** Poses for store pictures. */
  ScreenshotsScreen: ComponentType;
}

/** Empty in a release: it doesn't hold the rest of this folder. `install.ts` fills it before anything is drawn. */
export const testBuild: Partial<TestBuild> = {};

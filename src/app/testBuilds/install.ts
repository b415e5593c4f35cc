import { AppConstants } from '@/core/build/AppConstants';
import { RELEASE_VERSIONS } from '@/core/build/releaseVersions';
import { DatabaseManager } from '@/data/DatabaseManager';
import { firstViews } from './firstViews';
import { preparations, progress } from './preparations';
import { seedReleaseTestState } from './reviewSeeds';
import { ScreenshotsScreen } from './ScreenshotsScreen';
import { testBuild } from './testBuilds';

// The entry of this folder, which only test builds load.

export type Variant = keyof typeof RELEASE_VERSIONS;

/** A table with a row for each variant that does something here. */
export type ByVariant<Run> = Partial<Record<Variant, Run>>;

const variants = Object.keys(RELEASE_VERSIONS) as Variant[];

const rowOf = <Run>(table: ByVariant<Run>): Run | undefined => {
  const variant = variants.find((name) => AppConstants.isVariant(name));
  return variant && table[variant];
};

Object.assign(testBuild, {
  prepareProgress: () => rowOf(progress)?.(),
  prepare() {
    rowOf(preparations)?.();
    seedReleaseTestState();
  },
  showFirstView: () => rowOf(firstViews)?.(),
  ScreenshotsScreen,
} satisfies typeof testBuild);

// Some variants start with rounds that have been played, and their answers are measured.
await DatabaseManager.openOutlines();

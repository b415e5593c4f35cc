import { device } from '@/platform/device';
import { FLAVORS } from '../enumerations';
import { CONFIGURATION } from '../settings/configuration';
import { deployment } from './deployment';
import { RELEASE_VERSIONS } from './releaseVersions';

const { packageIds } = deployment;

const EDITIONS: Readonly<Record<string, FLAVORS | undefined>> = {
  [packageIds.freeOld]: FLAVORS.FREE,
  [packageIds.kidsOld]: FLAVORS.KIDS,
  [packageIds.free]: FLAVORS.FREE,
  [packageIds.pro]: FLAVORS.PRO,
  [packageIds.kids]: FLAVORS.KIDS,
};

type Overrides = typeof deployment.overrides;

function getOverride<K extends keyof Overrides>(
  name: K,
  value: NonNullable<Overrides[K]>,
): NonNullable<Overrides[K]> {
  return deployment.overrides[name] ?? value;
}

/** What is fixed when the app is built: its variant, edition and configuration. */
export const AppConstants = {
  RELEASE_VERSIONS,
  RELEASE_VERSION: getOverride('RELEASE_VERSION', RELEASE_VERSIONS.RELEASE),
  FIRST_LAUNCH_FLOW_ENABLED: getOverride('FIRST_LAUNCH_FLOW_ENABLED', true),
  /** Grows when the way in which categories are divided into levels changes. */
  LEVELS_VERSION: 2,
  CONFIGURATION,

  /** Whether the app was built as one of these variants. */
  isVariant(...names: (keyof typeof RELEASE_VERSIONS)[]): boolean {
    return names.some((name) => AppConstants.RELEASE_VERSION === RELEASE_VERSIONS[name]);
  },

  /** The edition of the running app. An unknown package counts as the free edition. */
  getFlavor(): FLAVORS {
    return EDITIONS[device.packageId] ?? FLAVORS.FREE;
  },

  getChildProtectionEnabled(): boolean {
    return AppConstants.isVariant('TESTING_AGE_GATE') || AppConstants.getFlavor() === FLAVORS.KIDS;
  },
};

import { getLanguage } from '@/localisation/localizedString';
import { device, getWindowSize } from '@/platform/device';
import { Orientation } from './enumerations';

/** A device whose shorter side isn't longer than this is small, in points. */
const SMALL_SIDE = 375;

/** Properties of the device, read at each call. */
export const DeviceUtils = {
  isSmallDevice(): boolean {
    const { width, height } = getWindowSize();
    return Math.min(width, height) <= SMALL_SIDE;
  },
  isTablet: () => device.isTablet,
  getDeviceType: () => (device.isTablet ? 'tablet' : 'phone'),

  getPlatform: () => (device.systemName === 'Android' ? 'android' : 'ios'),
  getOSVersion: () => device.systemVersion,

  getBundleId: () => device.packageId,
  getAppVersion: () => device.appVersion,
  getNativeAppVersion: () => device.appVersion,
  getBuildNumber: () => device.buildNumber,
  /** The version of the scripts, which can be newer than a native shell. Empty when the build doesn't set it. */
  getJSAppVersion: (): string => import.meta.env?.VITE_APP_VERSION ?? '',

  getLanguage,
  /** Gives the entry of the interface language, or the English one. */
  getLanguageSpecificString<T>(entries: Readonly<Record<string, T>>): T | undefined {
    return entries[getLanguage()] || entries.en;
  },

  /** A square window counts as portrait. */
  getOrientation(): Orientation {
    const { width, height } = getWindowSize();
    return width > height ? Orientation.LANDSCAPE : Orientation.PORTRAIT;
  },
  getOrientationString: (): 'landscape' | 'portrait' => DeviceUtils.getOrientation(),
  getWidth: () => getWindowSize().width,
  getHeight: () => getWindowSize().height,
};

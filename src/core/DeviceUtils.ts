import { getLanguage } from '@/localisation/localizedString';
import { device, getWindowSize } from '@/platform/device';
import { Orientation } from './enumerations';

/** Longest short side of a small device, in points. */
const SMALL_SIDE = 375;

/** Facts about the device, each read when it is asked for. */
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
  /** Version of the scripts, which may be newer than a native shell; empty when the build doesn't name it. */
  getJSAppVersion: (): string => import.meta.env?.VITE_APP_VERSION ?? '',

  getLanguage,
  /** The entry of the interface language, else the English one. */
  getLanguageSpecificString<T>(entries: Readonly<Record<string, T>>): T | undefined {
    return entries[getLanguage()] || entries.en;
  },

  /** A square window is upright. */
  getOrientation(): Orientation {
    const { width, height } = getWindowSize();
    return width > height ? Orientation.LANDSCAPE : Orientation.PORTRAIT;
  },
  getOrientationString: (): 'landscape' | 'portrait' => DeviceUtils.getOrientation(),
  getWidth: () => getWindowSize().width,
  getHeight: () => getWindowSize().height,
};

/** What is known about the device and the installed app. In a browser the build and the page provide it. */
export interface DeviceFacts {
  /** Empty when the build doesn't set one. */
  packageId: string;
  appVersion: string;
  buildNumber: string;
  /** "Android", "iOS", or the browser's name for the system. */
  systemName: string;
  /** Empty when the browser doesn't tell. */
  systemVersion: string;
  /** Whether the window's shorter side had at least 600 px when the app loaded. */
  isTablet: boolean;
}

export interface WindowSize {
  width: number;
  height: number;
}

let windowSize: WindowSize | null = null;
/** The window whose size changes are observed. */
let followed: Window | null = null;

const forgetSize = () => {
  windowSize = null;
};

/**
 * The size of the window in CSS pixels. Reading it forces the browser to lay out the page, so it is remembered until it
 * changes.
 */
export function getWindowSize(): WindowSize {
  // Scripts and tests have no window and get the size of a usual phone.
  if (typeof window === 'undefined') return { width: 390, height: 844 };
  if (followed !== window) {
    followed = window;
    forgetSize();
    // This listener is added at the first reading and never removed. So it runs before all others, which then read the
    // new size.
    window.addEventListener('resize', forgetSize);
  }
  windowSize ??= { width: window.innerWidth, height: window.innerHeight };
  return windowSize;
}

const env: Partial<ImportMetaEnv> = import.meta.env ?? {};
const atLoad = getWindowSize();

const variant = env.VITE_RELEASE_VERSION || 'RELEASE';

/** The prefix of storage keys and database names. It separates the data of test builds from that of the release. */
export const dataPrefix = variant === 'RELEASE' ? '' : `${variant}:`;

export const device: DeviceFacts = {
  packageId: env.VITE_PACKAGE_ID ?? '',
  appVersion: env.VITE_APP_VERSION || '7.0.0',
  buildNumber: env.VITE_BUILD_NUMBER || '1',
  ...readSystem(globalThis.navigator?.userAgent ?? ''),
  isTablet: Math.min(atLoad.width, atLoad.height) >= 600,
};

/** Finds the name and version of the system in the browser's description. */
export function readSystem(userAgent: string): Pick<DeviceFacts, 'systemName' | 'systemVersion'> {
  const android = /Android(?: ([\d.]+))?/.exec(userAgent);
  if (android) return { systemName: 'Android', systemVersion: android[1] ?? '' };
  const apple = /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/.exec(userAgent);
  if (apple) return { systemName: 'iOS', systemVersion: (apple[1] ?? '').replaceAll('_', '.') };
  return { systemName: /Windows|Macintosh|Linux|CrOS/.exec(userAgent)?.[0] ?? '', systemVersion: '' };
}

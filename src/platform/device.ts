/** Facts of the device and of the installed app. In a browser the build and the page supply them. */
export interface DeviceFacts {
  /** Empty when the build doesn't name one. */
  packageId: string;
  appVersion: string;
  buildNumber: string;
  /** "Android", "iOS", or what the browser calls the system. */
  systemName: string;
  /** Empty when the browser keeps it to itself. */
  systemVersion: string;
  /** A window whose shorter side measured at least 600 px when the app loaded. */
  isTablet: boolean;
}

export interface WindowSize {
  width: number;
  height: number;
}

let windowSize: WindowSize | null = null;
/** The one that tells when its size has changed. */
let followed: Window | null = null;

const forgetSize = () => {
  windowSize = null;
};

/** The window as it is now, in CSS pixels. To read it makes the browser lay out the page, so it is read once a size. */
export function getWindowSize(): WindowSize {
  // Scripts and tests have no window: a usual phone.
  if (typeof window === 'undefined') return { width: 390, height: 844 };
  if (followed !== window) {
    followed = window;
    forgetSize();
    // For good, from the first reading on: a window calls its listeners in the order in which they came, and all others
    // read the new size.
    window.addEventListener('resize', forgetSize);
  }
  windowSize ??= { width: window.innerWidth, height: window.innerHeight };
  return windowSize;
}

const env: Partial<ImportMetaEnv> = import.meta.env ?? {};
const atLoad = getWindowSize();

const variant = env.VITE_RELEASE_VERSION || 'RELEASE';

/** Keeps what each test build stores apart from all others: begins its storage keys and database names. */
export const dataPrefix = variant === 'RELEASE' ? '' : `${variant}:`;

export const device: DeviceFacts = {
  packageId: env.VITE_PACKAGE_ID ?? '',
  appVersion: env.VITE_APP_VERSION || '7.0.0',
  buildNumber: env.VITE_BUILD_NUMBER || '1',
  ...readSystem(globalThis.navigator?.userAgent ?? ''),
  isTablet: Math.min(atLoad.width, atLoad.height) >= 600,
};

/** Name and version of the system, from the browser's own description. */
export function readSystem(userAgent: string): Pick<DeviceFacts, 'systemName' | 'systemVersion'> {
  const android = /Android(?: ([\d.]+))?/.exec(userAgent);
  if (android) return { systemName: 'Android', systemVersion: android[1] ?? '' };
  const apple = /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/.exec(userAgent);
  if (apple) return { systemName: 'iOS', systemVersion: (apple[1] ?? '').replaceAll('_', '.') };
  return { systemName: /Windows|Macintosh|Linux|CrOS/.exec(userAgent)?.[0] ?? '', systemVersion: '' };
}

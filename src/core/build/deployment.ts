import { RELEASE_VERSIONS } from './releaseVersions';

/**
 * The settings of a deployment that the app needs. Each is a variable of the build: set it in the environment or in an
 * `.env` file. Each comment ends with the default. Without any of them the app works with a server that serves both the
 * app and its API.
 */
declare global {
  interface ImportMetaEnv {
    /** API base of release builds; the page's own origin + "/api". */
    readonly VITE_API_RELEASE?: string;
    /** API base of every other build variant; the page's own origin + "/api". */
    readonly VITE_API_TESTING?: string;
    /**
     * 48 hexadecimal digits that sign analytics events. The server needs the same value. It isn't secret, because the
     * app contains it.
     */
    readonly VITE_ANALYTICS_SECRET?: string;
    /**
     * 39 printable ASCII characters that sign backup requests. The server needs the same value. It isn't secret,
     * because the app contains it.
     */
    readonly VITE_USERDATA_SECRET?: string;
    /** Legal pages in English and German; "/legal/..." at the page's own origin. */
    readonly VITE_LEGAL_SERVICE_EN?: string;
    readonly VITE_LEGAL_SERVICE_DE?: string;
    readonly VITE_LEGAL_PRIVACY_EN?: string;
    readonly VITE_LEGAL_PRIVACY_DE?: string;
    readonly VITE_LEGAL_IMPRINT_EN?: string;
    readonly VITE_LEGAL_IMPRINT_DE?: string;
    /** The web address where invitations ("/m/...") open the app; the page's own origin. */
    readonly VITE_WEB_ADDRESS?: string;
    /** The page that players share with others; the web address. */
    readonly VITE_SHARE_LINK?: string;
    /** The end of the addresses that the app makes up for accounts without one. The server needs the same value. */
    readonly VITE_SYNTHETIC_EMAIL_DOMAIN?: string;
    /** The address for mails from players; "support" at the page's own host. */
    readonly VITE_SUPPORT_EMAIL?: string;

    /** The package identifier of this build; the free edition's. */
    readonly VITE_PACKAGE_ID?: string;
    /** The package identifiers of the editions. The old ones belong to earlier store entries. */
    readonly VITE_PACKAGE_ID_FREE?: string;
    readonly VITE_PACKAGE_ID_PRO?: string;
    readonly VITE_PACKAGE_ID_KIDS?: string;
    readonly VITE_PACKAGE_ID_FREE_OLD?: string;
    readonly VITE_PACKAGE_ID_KIDS_OLD?: string;
    /** Version and build number of the app; see `src/platform/device.ts`. */
    readonly VITE_APP_VERSION?: string;
    readonly VITE_BUILD_NUMBER?: string;

    /** The name of a build variant in `RELEASE_VERSIONS`; "RELEASE". */
    readonly VITE_RELEASE_VERSION?: string;
    /** "false" starts new players without the first-launch flow. */
    readonly VITE_FIRST_LAUNCH_FLOW_ENABLED?: string;
  }
}

// Scripts and tests may run without the bundler's variables or without a page.
const env: Partial<ImportMetaEnv> = import.meta.env ?? {};
const page = typeof location === 'undefined' ? new URL('http://localhost') : location;

const webAddress = env.VITE_WEB_ADDRESS || page.origin;

export const deployment = {
  api: {
    release: env.VITE_API_RELEASE || `${page.origin}/api`,
    testing: env.VITE_API_TESTING || `${page.origin}/api`,
  },
  /** Signs analytics events: 48 hexadecimal digits. */
  analyticsSecret: env.VITE_ANALYTICS_SECRET || '6f7262697320636f756e74732077697468206e6f206e616d',
  userdataSecret: env.VITE_USERDATA_SECRET || 'orbisle:marks-backups-but-hides-nothing',
  syntheticEmailDomain: env.VITE_SYNTHETIC_EMAIL_DOMAIN || '@players.orbisle.invalid',
  legal: {
    service: {
      en: env.VITE_LEGAL_SERVICE_EN || `${page.origin}/legal/service/en`,
      de: env.VITE_LEGAL_SERVICE_DE || `${page.origin}/legal/service/de`,
    },
    privacy: {
      en: env.VITE_LEGAL_PRIVACY_EN || `${page.origin}/legal/privacy/en`,
      de: env.VITE_LEGAL_PRIVACY_DE || `${page.origin}/legal/privacy/de`,
    },
    imprint: {
      en: env.VITE_LEGAL_IMPRINT_EN || `${page.origin}/legal/imprint/en`,
      de: env.VITE_LEGAL_IMPRINT_DE || `${page.origin}/legal/imprint/de`,
    },
  },
  webAddress,
  shareLink: env.VITE_SHARE_LINK || webAddress,
  supportEmail: env.VITE_SUPPORT_EMAIL || `support@${page.hostname}`,
  packageIds: {
    free: env.VITE_PACKAGE_ID_FREE || 'orbisle.free',
    pro: env.VITE_PACKAGE_ID_PRO || 'orbisle.pro',
    kids: env.VITE_PACKAGE_ID_KIDS || 'orbisle.kids',
    freeOld: env.VITE_PACKAGE_ID_FREE_OLD || 'orbisle',
    kidsOld: env.VITE_PACKAGE_ID_KIDS_OLD || 'orbisle.children',
  },
  /** Constants that test builds can change. A release build keeps their defaults. */
  overrides: {
    RELEASE_VERSION: Object.entries(RELEASE_VERSIONS).find(
      ([name]) => name === env.VITE_RELEASE_VERSION,
    )?.[1],
    FIRST_LAUNCH_FLOW_ENABLED: env.VITE_FIRST_LAUNCH_FLOW_ENABLED === 'false' ? false : undefined,
  },
};

/**
 * All settings of a deployment. Each is a variable of the environment, secrets above all; what the app itself needs to
 * know is set when it is built, see `src/core/build/deployment.ts`.
 */
export function readSettings(env: Record<string, string | undefined>) {
  /** NODE_ENV=production: players depend on it, so nothing important may be missing. */
  const production = env.NODE_ENV === 'production';
  const needed = (name: string, what: string): string => {
    const value = env[name];
    if (value) return value;
    throw new Error(`${name} is missing. Set it to ${what}, then start again.`);
  };

  const number = (name: string, text: string | undefined, usual: number): number => {
    const value = Number(text || usual);
    if (Number.isInteger(value) && value >= 0) return value;
    throw new Error(`${name} is "${text}". Set it to a whole number, then start again.`);
  };

  const port = env.PORT ? Number(env.PORT) : undefined;
  const smtpUrl = env.SMTP_URL || undefined;

  const pushKeys = env.PUSH_PUBLIC_KEY
    ? {
        publicKey: env.PUSH_PUBLIC_KEY,
        privateKey: needed('PUSH_PRIVATE_KEY', 'the key that belongs to PUSH_PUBLIC_KEY'),
      }
    : undefined;

  return {
    production,
    /** PORT to listen on; without one 8080, or any free one. */
    port,
    /** APP_FOLDER with the built app. */
    appFolder: env.APP_FOLDER || './dist',
    /** WEB_ADDRESS under which players open the app. Links in mails lead there. */
    webAddress: production
      ? needed('WEB_ADDRESS', 'the address under which players open the app, like "https://orbisle.example"')
      : env.WEB_ADDRESS || undefined,
    /** TRUSTED_PROXIES in front of this process, as a number: so many entries of "X-Forwarded-For" can be believed. */
    trustedProxies: number(
      'TRUSTED_PROXIES',
      production
        ? needed(
            'TRUSTED_PROXIES',
            'the number of web servers in front of this process that add the caller to "X-Forwarded-For": 1 behind one, 0 where players reach it directly',
          )
        : env.TRUSTED_PROXIES,
      0,
    ),

    /** DATABASE_URL of a PostgreSQL server, "postgres://user:password@host/database". Secret. */
    databaseUrl: env.DATABASE_URL || undefined,
    /**
     * DATABASE_LINES that this process may open to that server; one more is for notices. Those of all processes, and of
     * the next version while it takes over, have to stay below the server's "max_connections".
     */
    databaseLines: number('DATABASE_LINES', env.DATABASE_LINES, 10),
    /** DATA_FOLDER of the embedded database, used without a DATABASE_URL. ":memory:" keeps nothing. */
    dataFolder: env.DATA_FOLDER || './data/postgres',

    /** ANALYTICS_SECRET marks batches of counts, 48 hexadecimal digits. The app's own value is VITE_ANALYTICS_SECRET. */
    analyticsSecret: env.ANALYTICS_SECRET || '6f7262697320636f756e74732077697468206e6f206e616d',
    /** USERDATA_SECRET marks the requests of backups. It must be the app's own value, VITE_USERDATA_SECRET. */
    userdataSecret: env.USERDATA_SECRET || 'orbisle:marks-backups-but-hides-nothing',

    /**
     * PUSH_PUBLIC_KEY and PUSH_PRIVATE_KEY sign what wakes devices; `npx web-push generate-vapid-keys` makes a pair.
     * Without them the first start makes one and keeps it in the database. The private one is secret.
     */
    pushKeys,
    /** PUSH_CONTACT, where push services reach whoever runs this: an address of the web or "mailto:". */
    pushContact: env.PUSH_CONTACT || env.WEB_ADDRESS || 'https://orbisle.invalid',
    /** REMINDER_PACE in ms, for tests. */
    reminderPace: env.REMINDER_PACE ? Number(env.REMINDER_PACE) : undefined,

    /** SMTP_URL of the server that sends our mails, "smtps://user:password@host". Secret. Without one none are sent. */
    smtpUrl,
    /** MAIL_FROM, the address that our mails come from. */
    mailFrom: smtpUrl ? needed('MAIL_FROM', 'the address that mails come from') : '',

    /**
     * SYNTHETIC_EMAIL_DOMAIN ends the addresses of accounts that the app makes by itself. It must be the app's own
     * value, VITE_SYNTHETIC_EMAIL_DOMAIN, and no domain of real mail.
     */
    syntheticEmailDomain: env.SYNTHETIC_EMAIL_DOMAIN || '@players.orbisle.invalid',
  };
}

export type Settings = ReturnType<typeof readSettings>;

/** The server listens here unless PORT says otherwise. */
export const USUAL_PORT = 8080;

/**
 * All settings of a deployment, from environment variables. `src/core/build/deployment.ts` lists those of the app,
 * which are set when it is built.
 */
export function readSettings(env: Record<string, string | undefined>) {
  /** NODE_ENV=production: real players use this server, so nothing important may be missing. */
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

  /** Checks the start of an address, because the server uses it only much later, when nobody looks. */
  const address = (name: string, ...starts: string[]): string | undefined => {
    const text = env[name] || undefined;
    if (!text || starts.some((start) => text.startsWith(start))) return text;
    throw new Error(`${name} is "${text}". Let it begin with "${starts.join('" or "')}", then start again.`);
  };

  const port = env.PORT ? Number(env.PORT) : undefined;
  const webAddress = address('WEB_ADDRESS', 'https://', 'http://');
  const smtpUrl = env.SMTP_URL || undefined;

  const pushKeys = env.PUSH_PUBLIC_KEY
    ? {
        publicKey: env.PUSH_PUBLIC_KEY,
        privateKey: needed('PUSH_PRIVATE_KEY', 'the key that belongs to PUSH_PUBLIC_KEY'),
      }
    : undefined;

  return {
    production,
    /** PORT to listen on. Without it the server takes 8080, or any free port when that is taken. */
    port,
    /** HOST: the address to listen on. Only this machine reaches the usual one; with "0.0.0.0" everybody else can too. */
    host: env.HOST || '127.0.0.1',
    /** APP_FOLDER: the folder with the built app. */
    appFolder: env.APP_FOLDER || './dist',
    /** WEB_ADDRESS: the address at which players open the app. Links in mails lead there. */
    webAddress: production
      ? needed('WEB_ADDRESS', 'the address under which players open the app, like "https://orbisle.example"')
      : (webAddress ?? `http://localhost:${port ?? USUAL_PORT}`),
    /**
     * TRUSTED_PROXIES: the number of our own proxies in front of this process. So many entries of "X-Forwarded-For" are
     * believed.
     */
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

    /** DATABASE_URL of a PostgreSQL server, "postgres://user:password@host/database". Keep it secret. */
    databaseUrl: env.DATABASE_URL || undefined,
    /**
     * DATABASE_LINES: the most connections that this process opens to that server; one more is for notices. The sum of
     * all processes, including those of the next version during an update, has to stay below the server's
     * "max_connections".
     */
    databaseLines: number('DATABASE_LINES', env.DATABASE_LINES, 10),
    /** DATA_FOLDER of the embedded database, which is used without a DATABASE_URL. ":memory:" stores nothing. */
    dataFolder: env.DATA_FOLDER || './data/postgres',

    /**
     * ANALYTICS_SECRET signs analytics events, 48 hexadecimal digits. It has to equal the app's VITE_ANALYTICS_SECRET.
     */
    analyticsSecret: env.ANALYTICS_SECRET || '6f7262697320636f756e74732077697468206e6f206e616d',
    /** USERDATA_SECRET signs the requests of backups. It has to equal the app's VITE_USERDATA_SECRET. */
    userdataSecret: env.USERDATA_SECRET || 'orbisle:marks-backups-but-hides-nothing',

    /**
     * PUSH_PUBLIC_KEY and PUSH_PRIVATE_KEY identify this server to push services; `npx web-push generate-vapid-keys`
     * makes a pair. Without them the server makes one and stores it in the database. Keep the private key secret.
     */
    pushKeys,
    /** PUSH_CONTACT: where push services can reach the operator, a web address or "mailto:". */
    pushContact:
      address('PUSH_CONTACT', 'https://', 'mailto:') ??
      webAddress?.replace('http:', 'https:') ??
      'https://orbisle.invalid',
    /** REMINDER_PACE: how often the server looks for due reminders, ms. Tests need it more often. */
    reminderPace: number('REMINDER_PACE', env.REMINDER_PACE, 15_000),

    /**
     * SMTP_URL of the server that sends our mails, "smtps://user:password@host". Keep it secret. Without it no mails
     * are sent.
     */
    smtpUrl,
    /** MAIL_FROM: the sender's address of our mails. */
    mailFrom: smtpUrl ? needed('MAIL_FROM', 'the address that mails come from') : '',

    /**
     * SYNTHETIC_EMAIL_DOMAIN: the end of the addresses that the app makes up for accounts without one. It has to equal
     * the app's VITE_SYNTHETIC_EMAIL_DOMAIN and must not receive real mail.
     */
    syntheticEmailDomain: env.SYNTHETIC_EMAIL_DOMAIN || '@players.orbisle.invalid',
  };
}

export type Settings = ReturnType<typeof readSettings>;

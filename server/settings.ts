import { existsSync } from 'node:fs';
import * as v from 'valibot';

/** The server listens here unless PORT says otherwise. */
export const USUAL_PORT = 8080;

const wholeNumber = (least: number, most = Number.MAX_SAFE_INTEGER) =>
  v.pipe(v.string(), v.digits(), v.transform(Number), v.minValue(least), v.maxValue(most));
const address = (start: RegExp) => v.pipe(v.string(), v.url(), v.regex(start));
const mailbox = v.pipe(v.string(), v.includes('@'));
const builtApp = v.pipe(
  v.string(),
  v.check((folder) => existsSync(`${folder}/index.html`)),
);

/**
 * All settings of a deployment, from environment variables. Throws when one can't work, and says what to set it to.
 * `src/core/build/deployment.ts` lists those of the app, which are set when it is built.
 */
export function readSettings(env: Record<string, string | undefined>) {
  /** `what` completes the sentence. It doesn't show the present value, which may be secret. */
  function read<T>(name: string, form: v.GenericSchema<unknown, T>, what: string, usual?: string): T {
    const value = env[name] || usual;
    const result = v.safeParse(form, value);
    if (result.success) return result.output;
    throw new Error(`${name} is ${value ? 'wrong' : 'missing'}: set it to ${what}, then start again.`);
  }

  /** NODE_ENV=production: real players use this server, so nothing important may be missing. */
  const environment = v.picklist(['production', 'development', 'test']);
  const production = read('NODE_ENV', environment, '"production"', 'development') === 'production';

  const port = read('PORT', v.optional(wholeNumber(0, 65_535)), `the number of a port, like "${USUAL_PORT}"`);
  const webAddress = read(
    'WEB_ADDRESS',
    address(/^https?:/),
    'the address at which players open the app, like "https://orbisle.example"',
    production ? undefined : `http://localhost:${port ?? USUAL_PORT}`,
  ).replace(/\/+$/, '');
  const smtpUrl = read(
    'SMTP_URL',
    v.optional(address(/^smtps?:/)),
    'the address of a mail server, like "smtps://user:password@mail.example"',
  );

  return {
    production,
    /**
     * PORT to listen on. Without it the server takes 8080, or any free port when that is taken; not in production, where
     * a web server in front wouldn't find it.
     */
    port: port ?? (production ? USUAL_PORT : undefined),
    /** HOST: the address to listen on. Only this machine reaches the usual one; with "0.0.0.0" everybody else can too. */
    host: env.HOST || '127.0.0.1',
    /** APP_FOLDER: the folder with the built app. */
    appFolder: read(
      'APP_FOLDER',
      production ? builtApp : v.string(),
      'the folder with the built app, which "npx vite build" creates',
      './dist',
    ),
    /** WEB_ADDRESS: the address at which players open the app. Links in mails lead there. */
    webAddress,
    /**
     * TRUSTED_PROXIES: the number of our own proxies in front of this process. So many entries of "X-Forwarded-For" are
     * believed.
     */
    trustedProxies: read(
      'TRUSTED_PROXIES',
      wholeNumber(0),
      'the number of web servers in front of this process that add the caller to "X-Forwarded-For": 1 behind one, 0 where players reach it directly',
      production ? undefined : '0',
    ),

    /** DATABASE_URL of a PostgreSQL server, "postgres://user:password@host/database". Keep it secret. */
    databaseUrl: env.DATABASE_URL || undefined,
    /**
     * DATABASE_LINES: the most connections that this process opens to that server; one more is for notices. The sum of
     * all processes, including those of the next version during an update, has to stay below the server's
     * "max_connections".
     */
    databaseLines: read('DATABASE_LINES', wholeNumber(1), 'a whole number, like "10"', '10'),
    /** DATA_FOLDER of the embedded database, which is used without a DATABASE_URL. ":memory:" stores nothing. */
    dataFolder: env.DATA_FOLDER === ':memory:' ? undefined : env.DATA_FOLDER || './data/postgres',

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
    pushKeys: env.PUSH_PUBLIC_KEY
      ? {
          publicKey: env.PUSH_PUBLIC_KEY,
          privateKey: read('PUSH_PRIVATE_KEY', v.string(), 'the key that belongs to PUSH_PUBLIC_KEY'),
        }
      : undefined,
    /** PUSH_CONTACT: where push services can reach the operator, a web address or "mailto:". */
    pushContact: read(
      'PUSH_CONTACT',
      address(/^(https|mailto):/),
      'where push services reach you, like "mailto:help@orbisle.example"',
      (env.WEB_ADDRESS || 'https://orbisle.invalid').replace('http:', 'https:'),
    ),
    /** REMINDER_PACE: how often the server looks for due reminders, ms. Tests need it more often. */
    reminderPace: read('REMINDER_PACE', wholeNumber(1), 'a whole number, like "15000"', '15000'),

    /**
     * SMTP_URL of the server that sends our mails, "smtps://user:password@host". Keep it secret. Without it no mails
     * are sent.
     */
    smtpUrl,
    /** MAIL_FROM: the sender's address of our mails. */
    mailFrom: smtpUrl ? read('MAIL_FROM', mailbox, 'the address that mails come from') : '',

    /**
     * SYNTHETIC_EMAIL_DOMAIN: the end of the addresses that the app makes up for accounts without one. It has to equal
     * the app's VITE_SYNTHETIC_EMAIL_DOMAIN and must not receive real mail.
     */
    syntheticEmailDomain: env.SYNTHETIC_EMAIL_DOMAIN || '@players.orbisle.invalid',
  };
}

export type Settings = ReturnType<typeof readSettings>;

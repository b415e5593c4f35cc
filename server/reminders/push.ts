import { request } from 'undici';
import { generateRequestDetails, generateVAPIDKeys, getVapidHeaders, type RequestOptions } from 'web-push';
import type { PushSubscriptionRecord } from '../../shared/records/reminders';
import type { Database, Sql } from '../database/database';
import { CallError } from '../errors';
import { Turns } from '../gate';
import { noteRefusal } from '../refusals';
import type { Settings } from '../settings';
import { isPublicAddress, publicNetwork } from './publicNetwork';

/** How long a push service keeps a notice for a device that is off, seconds. After that a reminder is out of date. */
export const LIFETIME = 6 * 3600;
/** How long to wait for a push service, ms. */
const PATIENCE = 10_000;
/** With these status codes a push service says that the subscription has ended. */
const GONE = [404, 410];
/** A device is forgotten when notices to it have failed on so many days, and none has arrived between them. */
const MOST_FAILURES = 3;
/** A signature is used for so long, ms. It is valid for twice the time. */
const SIGNED_FOR = 6 * 3_600_000;
const MOST_SIGNATURES = 1000;

/** What a device shows. `src/app/serviceWorker.ts` reads it. */
export interface Notice {
  /** A notice replaces an earlier one with the same id. */
  id: string;
  title: string;
  message: string;
  /** Decides what the app opens after a tap. */
  type: string;
  /** The game that the notice is about. */
  gameId?: string;
}

interface Delivery {
  /** How long it waits for a device that is off, seconds. */
  lifetime?: number;
  /** A device that was off gets only the last notice of a topic. At most 32 letters, digits, "-" and "_". */
  topic?: string;
}

/** A device's subscription, and on how many days notices have failed since the last one arrived. */
export type Device = PushSubscriptionRecord & { failures: number };

interface Keys {
  publicKey: string;
  privateKey: string;
}

/** Anybody can make up many names below one domain, so they count as one service. */
export const serviceOf = (endpoint: string) => new URL(endpoint).hostname.split('.').slice(-2).join('.');

/** Sends notices to devices by Web Push. */
export class Push {
  /** For requests the network is the push service, and the player is the device. */
  private readonly turns = new Turns({ all: 5000, network: 200, player: 1, isPatient: true });
  private readonly signatures = new Map<string, { headers: { Authorization: string }; until: number }>();
  private keys: Promise<Keys> | undefined;

  constructor(
    private readonly database: Database,
    private readonly settings: Settings,
  ) {}

  /** Reads the keys once, or again if that has failed. */
  private getKeys(): Promise<Keys> {
    this.keys ??= this.readKeys().catch((error) => {
      this.keys = undefined;
      throw error;
    });
    return this.keys;
  }

  private async readKeys(): Promise<Keys> {
    if (this.settings.pushKeys) return this.settings.pushKeys;
    const find = () =>
      this.database.query<Keys>(
        'select public_key as "publicKey", private_key as "privateKey" from push_keys',
      );
    const [stored] = await find();
    if (stored) return stored;
    const fresh = generateVAPIDKeys();
    // Another process may store its keys first; then both use those.
    await this.database.query(
      'insert into push_keys (public_key, private_key) values ($1, $2) on conflict do nothing',
      [fresh.publicKey, fresh.privateKey],
    );
    const [first = fresh] = await find();
    return first;
  }

  async getPublicKey(): Promise<string> {
    return (await this.getKeys()).publicKey;
  }

  async knows(endpoint: string): Promise<boolean> {
    const rows = await this.database.query('select 1 from push_subscriptions where endpoint = $1', [
      endpoint,
    ]);
    return rows.length > 0;
  }

  /** Throws when the address can't belong to a push service. */
  async check({ endpoint }: PushSubscriptionRecord): Promise<void> {
    if (this.settings.production && !(await isPublicAddress(endpoint)))
      throw new CallError('invalid-argument', 'This is no push service.');
  }

  /** Stores a device's subscription, which has to be checked before. Gives a token that stands for the device. */
  async register(sql: Sql, { endpoint, keys }: PushSubscriptionRecord): Promise<string> {
    const [{ token }] = await sql.query<{ token: string }>(
      `insert into push_subscriptions (endpoint, keys) values ($1, $2::jsonb)
        on conflict (endpoint) do update set keys = excluded.keys, updated = now()
        returning token`,
      [endpoint, JSON.stringify(keys)],
    );
    return token;
  }

  /** The push services that get as many requests as they may. Others needn't wait for them. */
  getBusyServices(): string[] {
    return this.turns.getFull();
  }

  /** Gives false when the device has ended its subscription. It is forgotten then. Throws when the notice has failed. */
  async send(
    subscription: Device,
    notice: Notice,
    { lifetime = LIFETIME, topic }: Delivery = {},
  ): Promise<boolean> {
    const { endpoint, failures } = subscription;
    const content = JSON.stringify(notice);
    const post = () => this.post(subscription, content, { TTL: lifetime, topic });
    const who = { network: serviceOf(endpoint), player: endpoint };
    const isThere = await this.turns.run(who, post).catch(async (error) => {
      noteRefusal('failed notices', who.network, error);
      await this.countFailure(endpoint);
      throw error;
    });
    if (!isThere) {
      await this.database.query('delete from push_subscriptions where endpoint = $1', [endpoint]);
      return false;
    }
    if (failures > 0)
      await this.database.query('update push_subscriptions set failures = 0 where endpoint = $1', [endpoint]);
    return true;
  }

  /** Gives false when the subscription has ended. Throws when the push service doesn't take the notice. */
  private async post(to: PushSubscriptionRecord, content: string, options: RequestOptions): Promise<boolean> {
    const { headers, body } = generateRequestDetails(to, content, options);
    const { statusCode, body: answer } = await request(to.endpoint, {
      method: 'POST',
      headers: { ...(headers as Record<string, string>), ...(await this.sign(new URL(to.endpoint).origin)) },
      body,
      signal: AbortSignal.timeout(PATIENCE),
      ...(this.settings.production && { dispatcher: publicNetwork }),
    });
    await answer.dump();
    if (GONE.includes(statusCode)) return false;
    if (statusCode >= 300) throw new Error(`The push service answered ${statusCode}.`);
    return true;
  }

  /** Makes the header that identifies this server to a push service. Signing is slow, so the headers are reused. */
  private async sign(origin: string): Promise<{ Authorization: string }> {
    const known = this.signatures.get(origin);
    if (known && known.until > Date.now()) return known.headers;
    const { publicKey, privateKey } = await this.getKeys();
    const until = Date.now() + SIGNED_FOR;
    const headers = getVapidHeaders(
      origin,
      this.settings.pushContact,
      publicKey,
      privateKey,
      'aes128gcm',
      Math.floor((until + SIGNED_FOR) / 1000),
    );
    if (this.signatures.size >= MOST_SIGNATURES) this.signatures.clear();
    this.signatures.set(origin, { headers, until });
    return headers;
  }

  /**
   * Counts a day on which a notice has failed, and forgets the device after too many. Several notices may fail within
   * minutes while a push service is out of order.
   */
  private async countFailure(endpoint: string): Promise<void> {
    const [row] = await this.database.query<{ failures: number }>(
      `update push_subscriptions set failures = failures + 1, failed = current_date
        where endpoint = $1 and failed is distinct from current_date returning failures`,
      [endpoint],
    );
    if (row && row.failures >= MOST_FAILURES)
      await this.database.query('delete from push_subscriptions where endpoint = $1', [endpoint]);
  }

  /** Finds the devices of some tokens. */
  async find(tokens: readonly string[]): Promise<Map<string, Device>> {
    const rows = await this.database.query<Device & { token: string }>(
      'select token, endpoint, keys, failures from push_subscriptions where token = any($1)',
      [tokens],
    );
    return new Map(rows.map(({ token, ...subscription }) => [token, subscription]));
  }

  /** Forgets devices that have no reminders. */
  async forget(sql: Sql, tokens: readonly string[]): Promise<void> {
    await sql.query(
      `delete from push_subscriptions s where token = any($1)
        and not exists (select 1 from reminders r where r.endpoint = s.endpoint)`,
      [tokens],
    );
  }

  /** Forgets devices that haven't registered again for more than a year. */
  async tidy(): Promise<void> {
    await this.database.query(`delete from push_subscriptions where updated < now() - interval '400 days'`);
  }
}

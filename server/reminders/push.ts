import { request } from 'undici';
import { generateRequestDetails, generateVAPIDKeys } from 'web-push';
import type { PushSubscriptionRecord } from '../../shared/records/reminders';
import type { Database, Sql } from '../database/database';
import { CallError } from '../errors';
import type { Settings } from '../settings';
import { isPublicAddress, publicNetwork } from './publicNetwork';

/** A device that is off hears of something until then, seconds. */
const LIFETIME = 6 * 3600;
/** For the answer of a push service, ms. */
const PATIENCE = 10_000;
/** How the push service says that a subscription is over. */
const GONE = [404, 410];

/** What a device shows; see `src/app/serviceWorker.ts`. */
export interface Notice {
  /** A later one takes the place of an earlier one with the same id. */
  id: string;
  title: string;
  message: string;
  /** Tells the app what a tap is about. */
  type: string;
  /** The game with friends that it is about. */
  gameId?: string;
}

interface Delivery {
  /** Seconds. */
  lifetime?: number;
  /** While the device is off, only the last notice of a topic waits for it. Letters, digits, "-" and "_", 32 at most. */
  topic?: string;
}

/** Wakes devices by Web Push. */
export class Push {
  private readonly keys: Promise<{ publicKey: string; privateKey: string }>;

  constructor(
    private readonly database: Database,
    private readonly settings: Settings,
  ) {
    this.keys = this.readKeys();
    // A failure counts when somebody needs them.
    this.keys.catch(() => {});
  }

  private async readKeys(): Promise<{ publicKey: string; privateKey: string }> {
    if (this.settings.pushKeys) return this.settings.pushKeys;
    const fresh = generateVAPIDKeys();
    // Another process may have been faster: the first ones stay.
    await this.database.query(
      'insert into push_keys (public_key, private_key) values ($1, $2) on conflict do nothing',
      [fresh.publicKey, fresh.privateKey],
    );
    const [row] = await this.database.query<{ publicKey: string; privateKey: string }>(
      'select public_key as "publicKey", private_key as "privateKey" from push_keys',
    );
    return row ?? fresh;
  }

  async getPublicKey(): Promise<string> {
    return (await this.keys).publicKey;
  }

  /** Refuses an address that can't be a push service's. */
  async check({ endpoint }: PushSubscriptionRecord): Promise<void> {
    if (this.settings.production && !(await isPublicAddress(endpoint)))
      throw new CallError('invalid-argument', 'This is no push service.');
  }

  /** Keeps the address of a device, once it is checked; gives the token that stands for it elsewhere. */
  async register(sql: Sql, { endpoint, keys }: PushSubscriptionRecord): Promise<string> {
    const [{ token }] = await sql.query<{ token: string }>(
      `insert into push_subscriptions (endpoint, keys) values ($1, $2::jsonb)
        on conflict (endpoint) do update set keys = excluded.keys, updated = now()
        returning token`,
      [endpoint, JSON.stringify(keys)],
    );
    return token;
  }

  /** False once the device can't be reached any more; it is forgotten then. */
  async send(
    subscription: PushSubscriptionRecord,
    notice: Notice,
    { lifetime = LIFETIME, topic }: Delivery = {},
  ): Promise<boolean> {
    const vapidDetails = { subject: this.settings.pushContact, ...(await this.keys) };
    const { headers, body } = generateRequestDetails(subscription, JSON.stringify(notice), {
      TTL: lifetime,
      topic,
      vapidDetails,
    });
    const { endpoint } = subscription;
    const { statusCode: status, body: answer } = await request(endpoint, {
      method: 'POST',
      headers: headers as Record<string, string>,
      body,
      signal: AbortSignal.timeout(PATIENCE),
      ...(this.settings.production && { dispatcher: publicNetwork }),
    });
    await answer.dump();
    if (GONE.includes(status)) {
      await this.database.query('delete from push_subscriptions where endpoint = $1', [endpoint]);
      return false;
    }
    if (status >= 300) throw new Error(`The push service answered ${status}.`);
    return true;
  }

  /** The devices behind tokens, by them. */
  async find(tokens: readonly string[]): Promise<Map<string, PushSubscriptionRecord>> {
    const rows = await this.database.query<PushSubscriptionRecord & { token: string }>(
      'select token, endpoint, keys from push_subscriptions where token = any($1)',
      [tokens],
    );
    return new Map(rows.map(({ token, ...subscription }) => [token, subscription]));
  }

  /** Forgets devices, unless they wait for reminders. */
  async forget(sql: Sql, tokens: readonly string[]): Promise<void> {
    await sql.query(
      `delete from push_subscriptions s where token = any($1)
        and not exists (select 1 from reminders r where r.endpoint = s.endpoint)`,
      [tokens],
    );
  }

  /** Devices that were not heard of for so long are gone. */
  async tidy(): Promise<void> {
    await this.database.query(
      `delete from push_subscriptions s where updated < now() - interval '400 days'
        and not exists (select 1 from reminders r where r.endpoint = s.endpoint)`,
    );
  }
}

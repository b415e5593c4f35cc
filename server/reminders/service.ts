import { generateRequestDetails, generateVAPIDKeys } from 'web-push';
import type { PushSubscriptionRecord, Reminder } from '../../shared/records/reminders';
import { CallError } from '../errors';
import type { Backend, Service } from '../service';

/** How often the clock is looked at, ms. */
const PACE = 15_000;
/** Most reminders of one look. */
const BATCH = 500;
/** A device that is off hears of a reminder until then, seconds. */
const LIFETIME = 6 * 3600;
/** For the answer of a push service, ms. */
const PATIENCE = 10_000;
/** How the push service says that a subscription is over. */
const GONE = [404, 410];

type Due = Omit<Reminder, 'time' | 'repeatDaily'> & PushSubscriptionRecord;

/** The address comes from outside, and must never lead into our own network. */
function isPushService(endpoint: string, isStrict: boolean): boolean {
  const { protocol, hostname } = new URL(endpoint);
  return (
    !isStrict || (protocol === 'https:' && /\.[a-z]{2,}$/i.test(hostname) && !hostname.endsWith('.local'))
  );
}

/** Wakes devices for what they are to be reminded of. */
export function createReminders({ database, settings }: Backend): Service {
  const keys = readKeys();
  // A failure counts when somebody needs them.
  keys.catch(() => {});

  async function readKeys(): Promise<{ publicKey: string; privateKey: string }> {
    if (settings.pushKeys) return settings.pushKeys;
    const fresh = generateVAPIDKeys();
    // Another process may have been faster: the first ones stay.
    await database.query(
      'insert into push_keys (public_key, private_key) values ($1, $2) on conflict do nothing',
      [fresh.publicKey, fresh.privateKey],
    );
    const [row] = await database.query<{ publicKey: string; privateKey: string }>(
      'select public_key as "publicKey", private_key as "privateKey" from push_keys',
    );
    return row ?? fresh;
  }

  async function send({ endpoint, keys: secrets, ...notice }: Due): Promise<void> {
    const vapidDetails = { subject: settings.pushContact, ...(await keys) };
    const subscription = { endpoint, keys: secrets };
    const { headers, body } = generateRequestDetails(subscription, JSON.stringify(notice), {
      TTL: LIFETIME,
      vapidDetails,
    });
    const { status } = await fetch(endpoint, {
      method: 'POST',
      headers: headers as Record<string, string>,
      body: new Uint8Array(body),
      redirect: 'error',
      signal: AbortSignal.timeout(PATIENCE),
    });
    if (GONE.includes(status))
      await database.query('delete from push_subscriptions where endpoint = $1', [endpoint]);
    else if (status >= 400) throw new Error(`The push service answered ${status}.`);
  }

  /** Takes the due ones out of the table before they are sent, so that no two processes send one. */
  async function look(): Promise<void> {
    const due = await database.transaction((sql) =>
      sql.query<Due>(
        `with due as (
            select endpoint, id from reminders where time <= now() order by time limit ${BATCH}
            for update skip locked
          ), again as (
            update reminders r set time = r.time + interval '1 day' * ceil(extract(epoch from now() - r.time + interval '1 second') / 86400)
            from due where r.endpoint = due.endpoint and r.id = due.id and r.repeat_daily
            returning r.*
          ), once as (
            delete from reminders r using due
            where r.endpoint = due.endpoint and r.id = due.id and not r.repeat_daily
            returning r.*
          )
          select s.endpoint, s.keys, n.id, n.title, n.message, n.type
          from (select * from again union all select * from once) n
          join push_subscriptions s on s.endpoint = n.endpoint`,
      ),
    );
    await Promise.all(
      due.map((each) =>
        send(each).catch((error) => console.error('A reminder was not sent:', error.message)),
      ),
    );
  }

  let isLooking = false;
  const timer = setInterval(async () => {
    if (isLooking) return;
    isLooking = true;
    await look().catch((error) => console.error('Reminders must wait:', error.message));
    isLooking = false;
  }, settings.reminderPace ?? PACE);
  timer.unref();

  return {
    calls: {
      pushKey: async () => ({ publicKey: (await keys).publicKey }),

      async setReminders({ subscription, reminders }) {
        const { endpoint } = subscription;
        if (!isPushService(endpoint, settings.production))
          throw new CallError('invalid-argument', 'This is no push service.');
        await database.transaction(async (sql) => {
          await sql.query(
            `insert into push_subscriptions (endpoint, keys) values ($1, $2::jsonb)
              on conflict (endpoint) do update set keys = excluded.keys, updated = now()`,
            [endpoint, JSON.stringify(subscription.keys)],
          );
          await sql.query('delete from reminders where endpoint = $1', [endpoint]);
          await sql.query(
            `insert into reminders (endpoint, id, time, repeat_daily, title, message, type)
              select $1, id, to_timestamp(time / 1000.0), "repeatDaily", title, message, type
              from jsonb_to_recordset($2::jsonb)
                as row(id text, time float8, "repeatDaily" boolean, title text, message text, type text)`,
            [endpoint, JSON.stringify(reminders)],
          );
        });
        return {};
      },
    },
    stop: () => clearInterval(timer),
  };
}

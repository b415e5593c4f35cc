import type { PushSubscriptionRecord, Reminder } from '../../shared/records/reminders';
import type { Backend, Service } from '../service';

/** How often the clock is looked at, ms. */
const PACE = 15_000;
/** Most reminders of one look. */
const BATCH = 500;

type Due = Omit<Reminder, 'time' | 'repeatDaily'> & PushSubscriptionRecord;

/** Wakes devices for what they are to be reminded of. */
export function createReminders({ database, settings, push }: Backend): Service {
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
      due.map(({ endpoint, keys, ...notice }) =>
        push
          .send({ endpoint, keys }, notice)
          .catch((error) => console.error('A reminder was not sent:', error.message)),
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
      pushKey: async () => ({ publicKey: await push.getPublicKey() }),

      async setReminders({ subscription, reminders }) {
        const { endpoint } = subscription;
        await push.check(subscription);
        return database.transaction(async (sql) => {
          const token = await push.register(sql, subscription);
          await sql.query('delete from reminders where endpoint = $1', [endpoint]);
          await sql.query(
            `insert into reminders (endpoint, id, time, repeat_daily, title, message, type)
              select $1, id, to_timestamp(time / 1000.0), "repeatDaily", title, message, type
              from jsonb_to_recordset($2::jsonb)
                as row(id text, time float8, "repeatDaily" boolean, title text, message text, type text)
              on conflict do nothing`,
            [endpoint, JSON.stringify(reminders)],
          );
          return { token };
        });
      },
    },
    hourly: () => push.tidy(),
    stop: () => clearInterval(timer),
  };
}

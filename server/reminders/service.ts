import type { Reminder } from '../../shared/records/reminders';
import type { Backend, Service } from '../service';
import { Resting } from './lanes';
import { type Device, LIFETIME, type Notice } from './push';

/** How often the server looks for due reminders, ms. */
const PACE = 15_000;
/** The most reminders that are read at once, and that a process is sending at the same time. */
const [BATCH, MOST_UNDER_WAY] = [1000, 5000];
/**
 * Only the next 60 reminders of a device are stored. A player who ignores so many gets no more until the app is opened
 * again.
 */
const MOST_OF_DEVICE = 60;
/** How long a stopping process waits for reminders that are being sent, ms. */
const LAST_PATIENCE = 3000;

/** After this time a reminder is sent once more if its push service was out of order, minutes. */
const SECOND_CHANCE = 30;

type Due = Omit<Reminder, 'time' | 'repeatDaily'> & Device & { late: boolean };

/** While the server was down a reminder may have become too old to be sent. */
type Taken = Due & { outdated: boolean };

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Stores each device's reminders and sends them when they are due. */
export function createReminders({ database, settings, push, limits }: Backend) {
  let underWay = 0;
  let isStopped = false;
  /** Failed reminders since the last line in the log. */
  let lost = 0;
  let reason = '';

  async function send({ endpoint, keys, failures, late, ...notice }: Due): Promise<void> {
    underWay++;
    await push
      .send({ endpoint, keys, failures }, notice)
      .catch((error) => {
        if (late || !(error instanceof Resting)) throw error;
        return postpone(endpoint, notice);
      })
      .catch((error) => {
        lost++;
        reason = error.message;
      });
    underWay--;
  }

  const postpone = (endpoint: string, { id, title, message, type }: Notice) =>
    database.query(
      `insert into reminders (endpoint, id, time, repeat_daily, title, message, type, late)
        select endpoint, $2, now() + make_interval(mins => $3), false, $4, $5, $6, true
        from push_subscriptions where endpoint = $1
        on conflict do nothing`,
      [endpoint, id, SECOND_CHANCE, title, message, type],
    );

  /** Sends all due reminders. Several processes can share them. */
  async function sendDue(): Promise<void> {
    let due: Taken[];
    do {
      while (underWay > MOST_UNDER_WAY - BATCH) await sleep(10);
      due = isStopped ? [] : await take();
      for (const { outdated, ...each } of due) if (!outdated) void send(each);
    } while (due.length === BATCH);
  }

  /** Removes the due reminders from the table before they are sent, so that no other process sends them too. */
  const take = () =>
    database.transaction((sql) =>
      sql.query<Taken>(
        `with due as (
            select endpoint, id, late from reminders where time <= now() order by time limit ${BATCH}
            for update skip locked
          ), again as (
            update reminders r set time = r.time + interval '1 day' * ceil(extract(epoch from now() - r.time + interval '1 second') / 86400)
            from due where r.endpoint = due.endpoint and r.id = due.id and r.late = due.late and r.repeat_daily
            returning r.*
          ), once as (
            delete from reminders r using due
            where r.endpoint = due.endpoint and r.id = due.id and r.late = due.late and not r.repeat_daily
            returning r.*
          )
          select s.endpoint, s.keys, s.failures, n.id, n.title, n.message, n.type, n.late,
            due < now() - make_interval(secs => ${LIFETIME}) as outdated
          from (select *, time - interval '1 day' as due from again union all select *, time from once) n
          join push_subscriptions s on s.endpoint = n.endpoint`,
      ),
    );

  let isLooking = false;
  const timer = setInterval(async () => {
    if (isLooking) return;
    isLooking = true;
    await sendDue().catch((error) => console.error(`Reminders must wait: ${error.message}`));
    if (lost > 0) console.warn(`${lost} reminders were not sent, the last one because of this: ${reason}`);
    lost = 0;
    isLooking = false;
  }, settings.reminderPace ?? PACE);
  timer.unref();

  return {
    calls: {
      pushKey: async () => ({ publicKey: await push.getPublicKey() }),

      async setReminders({ subscription, reminders }, { address }) {
        const { endpoint } = subscription;
        if (!(await push.knows(endpoint))) {
          await limits.use('newDevices', { network: address });
          await push.check(subscription);
        }
        return database.transaction(async (sql) => {
          const token = await push.register(sql, subscription);
          await sql.query('delete from reminders where endpoint = $1', [endpoint]);
          await sql.query(
            `insert into reminders (endpoint, id, time, repeat_daily, title, message, type)
              select $1, id, to_timestamp(time / 1000.0), "repeatDaily", title, message, type
              from jsonb_to_recordset($2::jsonb)
                as row(id text, time float8, "repeatDaily" boolean, title text, message text, type text)
              order by time limit $3
              on conflict do nothing`,
            [endpoint, JSON.stringify(reminders), MOST_OF_DEVICE],
          );
          return { token };
        });
      },
    },
    hourly: () => push.tidy(),
    async stop() {
      isStopped = true;
      clearInterval(timer);
      for (const end = Date.now() + LAST_PATIENCE; underWay > 0 && Date.now() < end; ) await sleep(10);
    },
  } satisfies Service;
}

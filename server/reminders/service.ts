import type { Reminder } from '../../shared/records/reminders';
import { noteRefusal } from '../refusals';
import type { Backend, Service } from '../service';
import { type Device, LIFETIME, type Notice, serviceOf } from './push';

/** The most reminders that are read at once, and the pause before more are read, ms. */
const [BATCH, PAUSE] = [1000, 50];
/**
 * Only the next 60 reminders of a device are stored. A player who ignores so many gets no more until the app is opened
 * again.
 */
const MOST_OF_DEVICE = 60;
/** How long a stopping process waits for reminders that are being sent, ms. */
const LAST_PATIENCE = 3000;

/** After this time a reminder that has failed is sent once more, minutes. */
const SECOND_CHANCE = 30;

type Due = Omit<Reminder, 'time' | 'repeatDaily'> & Device & { late: boolean };

/** While the server was down a reminder may have become too old to be sent. */
type Taken = Due & { outdated: boolean };

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Stores each device's reminders and sends them when they are due. */
export function createReminders({ database, settings, push, limits }: Backend) {
  let underWay = 0;
  let isStopped = false;

  async function send({ endpoint, keys, failures, late, ...notice }: Due): Promise<void> {
    underWay++;
    await push
      .send({ endpoint, keys, failures }, notice)
      .catch(() => (late ? undefined : postpone(endpoint, notice)))
      .catch((error) => noteRefusal('lost reminders', serviceOf(endpoint), error));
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

  /** Sends due reminders and gives whether there may be more. Several processes can share them. */
  async function sendDue(): Promise<boolean> {
    const busy = push.getBusyServices();
    const due = await take(busy);
    for (const { outdated, ...each } of due) if (!outdated) void send(each);
    return busy.length > 0 || due.length === BATCH;
  }

  /**
   * Removes the due reminders from the table before they are sent, so that no other process sends them too. Those for
   * busy push services stay there, so that nobody else's wait for them.
   */
  const take = (busy: string[]) =>
    database.transaction((sql) =>
      sql.query<Taken>(
        `with due as (
            select endpoint, id, late from reminders where time <= now() and endpoint not like all($1)
            order by time limit ${BATCH} for update skip locked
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
        [busy.flatMap((service) => [`%/${service}%`, `%.${service}%`])],
      ),
    );

  let timer: NodeJS.Timeout;
  const lookAfter = (pause: number) => {
    timer = setTimeout(async () => {
      const isMore = await sendDue().catch((error) => {
        console.error(`Reminders must wait: ${error.message}`);
        return false;
      });
      if (!isStopped) lookAfter(isMore ? PAUSE : settings.reminderPace);
    }, pause).unref();
  };
  lookAfter(settings.reminderPace);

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
      clearTimeout(timer);
      for (const end = Date.now() + LAST_PATIENCE; underWay > 0 && Date.now() < end; ) await sleep(10);
    },
  } satisfies Service;
}

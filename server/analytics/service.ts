import { createHash } from 'node:crypto';
import { batchText } from '../../shared/rules/analytics';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import type { Backend, Service } from '../service';

/** Days for which single events are stored. */
const LIFE = 30;
/** The most kinds of events that are summed up for a day. The app has fewer; the limit stops made-up ones. */
const MOST_KINDS = 1000;

/**
 * Stores analytics events. The table "analytics_events" has those of the last days, "analytics_days" the daily sums of
 * older ones.
 */
export const createAnalytics = ({ database, settings, limits }: Backend) =>
  ({
    calls: {
      async ingestAnalytics({ hash, ...batch }, { address }) {
        const text = batchText(batch) + settings.analyticsSecret;
        if (hash !== createHash('md5').update(text).digest('hex'))
          throw new CallError('invalid-argument', 'The batch is damaged.');
        const events = JSON.stringify(batch.events);
        await limits.use('events', { network: address }, undefined, Math.ceil(events.length / 1000));
        await database.query(
          `insert into analytics_events (player, session, app_version, name, params, time)
          select $1, $2, $3, name, params, to_timestamp(ts / 1000.0)
          from jsonb_to_recordset($4::jsonb) as row(name text, params jsonb, ts float8)`,
          [batch.userId, batch.sessionNumber, batch.appVersion, events],
        );
      },
    },

    hourly: () => sumUpEvents(database),
  }) satisfies Service;

/** Replaces old events by their daily sums. */
export async function sumUpEvents(sql: Sql): Promise<void> {
  await sql.query(
    `with old as (
          delete from analytics_events where received < current_date - $1::int
          returning received::date as day, name, app_version, player
        ), sums as (
          select day, name, app_version, count(*) as events, count(distinct player) as players,
            row_number() over (partition by day order by count(distinct player) desc, count(*) desc) as place
          from old group by day, name, app_version
        )
        insert into analytics_days
          select day, name, app_version, events, players from sums where place <= $2
          on conflict (day, name, app_version) do update set events = analytics_days.events + excluded.events`,
    [LIFE, MOST_KINDS],
  );
}

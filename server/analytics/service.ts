import { createHash } from 'node:crypto';
import { batchText } from '../../shared/rules/analytics';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import type { Backend, Service } from '../service';

/** Days for which single events stay. */
const LIFE = 30;
/** Kinds of events that a day is summed up in: more than the app has, so that made-up ones don't pile up. */
const MOST_KINDS = 1000;

/**
 * Counts of what players do, for whoever reads the tables: "analytics_events" has the last days, "analytics_days" the sums
 * of those before.
 */
export const createAnalytics = ({ database, settings, limits }: Backend): Service => ({
  calls: {
    async ingestAnalytics({ hash, ...batch }, { address }) {
      const text = batchText(batch) + settings.analyticsSecret;
      if (hash !== createHash('md5').update(text).digest('hex'))
        throw new CallError('invalid-argument', 'The batch is damaged.');
      await limits.use('events', { network: address }, undefined, batch.events.length);
      await database.query(
        `insert into analytics_events (player, session, app_version, name, params, time)
          select $1, $2, $3, name, params, to_timestamp(ts / 1000.0)
          from jsonb_to_recordset($4::jsonb) as row(name text, params jsonb, ts float8)`,
        [batch.userId, batch.sessionNumber, batch.appVersion, JSON.stringify(batch.events)],
      );
      return {};
    },
  },

  hourly: () => sumUpEvents(database),
});

/** Of old events only the sums of each day stay. */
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

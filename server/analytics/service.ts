import { createHash } from 'node:crypto';
import { batchText } from '../../shared/rules/analytics';
import { CallError } from '../errors';
import type { Backend, Service } from '../service';

/** Counts of what players do, for whoever reads the table "analytics_events". */
export const createAnalytics = ({ database, settings }: Backend): Service => ({
  calls: {
    async ingestAnalytics({ hash, ...batch }) {
      const text = batchText(batch) + settings.analyticsSecret;
      if (hash !== createHash('md5').update(text).digest('hex'))
        throw new CallError('invalid-argument', 'The batch is damaged.');
      await database.query(
        `insert into analytics_events (player, session, app_version, name, params, time)
          select $1, $2, $3, name, params, to_timestamp(ts / 1000.0)
          from jsonb_to_recordset($4::jsonb) as row(name text, params jsonb, ts float8)`,
        [batch.userId, batch.sessionNumber, batch.appVersion, JSON.stringify(batch.events)],
      );
      return {};
    },
  },
});

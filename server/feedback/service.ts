import { by } from '../accounts/limits';
import { CallError } from '../errors';
import type { Backend, Service } from '../service';

/** Stores players' feedback in the table "feedback". */
export function createFeedback({ database, limits, erasers }: Backend) {
  // When an account is deleted its feedback stays without the name.
  erasers.push(async (uid, { sql }) => {
    await sql.query('update feedback set uid = null where uid = $1', [uid]);
  });

  return {
    calls: {
      async sendFeedback({ message, locationId, language, appVersion, deviceType }, caller) {
        if (!message.trim()) throw new CallError('invalid-argument', 'Please write something first.');
        await limits.use('feedback', by(caller));
        await database.query(
          `insert into feedback (uid, message, location_id, language, app_version, device_type)
          values ($1, $2, $3, $4, $5, $6)`,
          [caller.player?.uid ?? null, message.trim(), locationId ?? null, language, appVersion, deviceType],
        );
      },
    },
  } satisfies Service;
}

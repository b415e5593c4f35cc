import { CallError } from '../errors';
import type { Backend, Service } from '../service';

/** What players write to us, for whoever reads the table "feedback". */
export const createFeedback = ({ database }: Backend): Service => ({
  calls: {
    async sendFeedback({ message, locationId, language, appVersion, deviceType }, { player }) {
      if (!message.trim()) throw new CallError('invalid-argument', 'Please write something first.');
      await database.query(
        `insert into feedback (uid, message, location_id, language, app_version, device_type)
          values ($1, $2, $3, $4, $5, $6)`,
        [player?.uid ?? null, message.trim(), locationId ?? null, language, appVersion, deviceType],
      );
      return {};
    },
  },
});

import { userDocumentSchema } from '../../shared/records/accounts';
import { compareFields } from '../../shared/rules/changes';
import { type Collections, collection } from '../documents/rights';

/** What players change themselves; names and mail go through calls. */
const OWN_FIELDS = new Set(['displayName', 'updated', 'lastActive', 'pushTokens', 'notificationsEnabled']);

export const accountCollections: Collections = {
  Users: collection({
    record: userDocumentSchema,
    read: (who, _, [uid]) => who?.uid === uid,
    write(who, { before, after, ids: [uid] }) {
      if (who.uid !== uid || !before || !after) return false;
      return compareFields(before, after).every(([[name = '']]) => OWN_FIELDS.has(name));
    },
  }),
};

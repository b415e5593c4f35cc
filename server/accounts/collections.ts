import { userDocumentSchema } from '../../shared/checks/accounts';
import { type Collections, collection } from '../documents/rights';

/** What players change themselves; names and mail go through calls. */
const OWN_FIELDS = new Set(['displayName', 'updated', 'lastActive', 'pushTokens', 'notificationsEnabled']);

export const accountCollections: Collections = {
  Users: collection({
    record: userDocumentSchema,
    read: (who, _, [uid]) => who?.uid === uid,
    write: (who, { before, after, changed, ids: [uid] }) =>
      who.uid === uid && !!before && !!after && changed.every(([[name = '']]) => OWN_FIELDS.has(name)),
  }),
};

import { userDocumentSchema } from '../../shared/checks/accounts';
import { onlineGamePath } from '../../shared/records/online';
import { type Collections, collection } from '../documents/rights';
import { checkName } from './names';

/** The fields that players may change themselves. Names and e-mail addresses are changed by calls. */
const OWN_FIELDS = new Set([
  'displayName',
  'updated',
  'lastActive',
  'pushTokens',
  'notificationsEnabled',
  'games',
]);

export const accountCollections: Collections = {
  Users: collection({
    record: userDocumentSchema,
    read: (who, _, [uid]) => who?.uid === uid,
    write: async (who, { before, after, changed, ids: [uid], get }) => {
      if (who.uid !== uid || !before || !after) return false;
      if (!changed.every(([[name = '']]) => OWN_FIELDS.has(name))) return false;
      if (after.displayName !== before.displayName) checkName(after.displayName);
      // A player's list may only name games that the player is in. The host of a new game writes the game and the list
      // together.
      const [code, ...others] = Object.keys(after.games ?? {}).filter((code) => !before.games?.[code]);
      if (code === undefined) return true;
      return others.length === 0 && (await get(onlineGamePath(code)))?.users?.[uid] !== undefined;
    },
  }),
};

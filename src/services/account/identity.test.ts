import { expect, test } from 'vitest';
import { accountOf, type Change, type IdentityState, NOBODY, stateOf, update } from './identity';

const ADA = { uid: 'ada', email: 'ada@example.org', isAnonymous: false };
const BO = { uid: 'bo', email: 'bo@example.org', isAnonymous: false };
const document = { username: 'Ada', displayName: 'Ada' };

/** Profile "a" is linked to Ada's account, "new" to none. */
const profile = (id: string, linkedUid: string | null = null): Change => ({ profile: { id, linkedUid } });
const [a, fresh] = [profile('a', 'ada'), profile('new')];
const user = (account: typeof ADA | null): Change => ({ user: account });
const stored = (address: string | null, of = 'a'): Change => ({ stored: address, of });

test.each<[what: string, changes: Change[], state: IdentityState, uid?: string]>([
  // Starts of the app, in different orders.
  ['nothing but the profile', [a], 'unknown'],
  ['a linked profile with its account', [a, user(ADA)], 'signedIn', 'ada'],
  ['an account whose profile is unknown yet', [user(ADA), fresh], 'unknown'],
  [
    'an account that a guest needed for a result',
    [fresh, user(ADA), stored('Ada@example.org ', 'new')],
    'signedIn',
    'ada',
  ],
  ['the account of somebody else', [fresh, user(ADA), stored(null, 'new')], 'foreign'],
  ['the same, when another one is stored', [fresh, stored(BO.email, 'new'), user(ADA)], 'foreign'],
  ['no account', [fresh, stored(null, 'new'), user(null)], 'local'],
  ['an ended sign-in', [a, stored(ADA.email), user(null)], 'signedOut'],
  ['an account that only the player can open', [a, stored(null), user(null)], 'locked'],
  [
    'the same, once the backup has brought its password',
    [a, stored(null), user(null), stored(ADA.email)],
    'signedOut',
  ],
  ['an account with a new address', [a, stored('old@example.org'), user(ADA)], 'outdated', 'ada'],
  // Obstacles.
  ['no network', [a, stored(ADA.email), user(null), { obstacle: 'unreachable', of: 'a' }], 'waiting'],
  ['a new password', [a, stored(ADA.email), user(null), { obstacle: 'refused', of: 'a' }], 'locked'],
  [
    'a store that is broken costs no account',
    [fresh, user(ADA), { obstacle: 'unreachable', of: 'new' }],
    'signedIn',
    'ada',
  ],
  // Changes.
  [
    'a record for an account that the profile has by now',
    [fresh, stored(ADA.email, 'new'), user(ADA), { document, of: 'ada' }],
    'unlinked',
    'ada',
  ],
  ['another profile', [a, user(ADA), fresh, stored(null, 'new')], 'foreign'],
  [
    'an account to be asked about',
    [fresh, stored(null, 'new'), { offered: ADA.email }, user(ADA)],
    'offered',
    'ada',
  ],
  [
    'the answer no',
    [fresh, stored(null, 'new'), { offered: ADA.email }, user(ADA), { offered: null }],
    'foreign',
  ],
  // Late replies.
  ['credentials of the profile before', [a, user(null), fresh, stored(ADA.email)], 'unknown'],
  [
    'an obstacle that the profile before has met',
    [a, user(null), fresh, stored(BO.email, 'new'), { obstacle: 'refused', of: 'a' }],
    'signedOut',
  ],
  [
    'the record of the account before',
    [fresh, user(ADA), stored(BO.email, 'new'), user(BO), { document, of: 'ada' }],
    'signedIn',
    'bo',
  ],
])('%s', (_, changes, state, uid) => {
  const identity = changes.reduce(update, NOBODY);
  expect([stateOf(identity), accountOf(identity)?.uid]).toEqual([state, uid]);
});

test('what is known already changes nothing', () => {
  const identity = [a, stored(ADA.email), user(ADA)].reduce(update, NOBODY);
  expect([a, stored(ADA.email), user(ADA)].reduce(update, identity)).toBe(identity);
});

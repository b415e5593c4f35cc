import type { AuthUser } from '@/store/authReducer';
import type { UserDocument } from '@/store/userReducer';

/**
 * Why the device doesn't sign in with the stored credentials: the server can't be reached, it refused them, or automatic
 * sign-ins are paused, because the player has signed out or because the caller signs in itself.
 */
export type Obstacle = 'unreachable' | 'refused' | 'paused';

/** Everything that decides who plays on this device. */
export interface Identity {
  /** The current profile; empty until the progress has been opened. */
  readonly profileId: string;
  /** The account that the profile is linked to. */
  readonly linkedUid: string | null;
  /** The address in the credentials of the profile; undefined until they have been read. */
  readonly stored: string | null | undefined;
  /** The signed-in account; undefined until the device knows. */
  readonly user: AuthUser | null | undefined;
  /** The document of that account; undefined until it has loaded. */
  readonly document: UserDocument | null | undefined;
  /** The address of an account of an earlier installation, while the player is asked whether to keep it. */
  readonly offered: string | null;
  readonly obstacle: Obstacle | null;
}

export const NOBODY: Identity = {
  profileId: '',
  linkedUid: null,
  stored: undefined,
  user: undefined,
  document: undefined,
  offered: null,
  obstacle: null,
};

/** What has changed. `of` names the profile or account that the change is about. */
export type Change =
  | { profile: { id: string; linkedUid: string | null } }
  | { stored: string | null; of: string; obstacle?: Obstacle }
  | { obstacle: Obstacle | null; of: string }
  | { user: AuthUser | null }
  | { document: UserDocument | null; of: string }
  | { offered: string | null };

/**
 * Gives the identity after a change. It stays the same object when nothing is new, or when the change is about an
 * earlier profile or account.
 */
export function update(before: Identity, change: Change): Identity {
  const values = valuesOf(before, change);
  const isNew = (Object.keys(values) as (keyof Identity)[]).some((key) => values[key] !== before[key]);
  return isNew ? { ...before, ...values } : before;
}

function valuesOf(before: Identity, change: Change): Partial<Identity> {
  if ('profile' in change) {
    const { id, linkedUid } = change.profile;
    const isSame = id === before.profileId;
    return { profileId: id, linkedUid, ...(!isSame && { stored: undefined, obstacle: null, offered: null }) };
  }
  if ('user' in change) {
    const { user } = change;
    const isSame = user?.uid === before.user?.uid;
    return { user, ...(!isSame && { document: undefined }), ...(user && { obstacle: null }) };
  }
  if ('document' in change) return change.of === before.user?.uid ? { document: change.document } : {};
  if ('offered' in change) return { offered: change.offered };
  if (change.of !== before.profileId) return {};
  if (!('stored' in change)) return { obstacle: change.obstacle };
  return { stored: change.stored?.trim().toLowerCase() ?? null, obstacle: change.obstacle ?? null };
}

export type IdentityState =
  /** The device hasn't found out yet. */
  | 'unknown'
  /** The signed-in account belongs to another profile and has to be signed out first. */
  | 'foreign'
  /** The player is asked whether to keep the account. */
  | 'offered'
  /** The account is signed in, and the profile still has to be linked to it. */
  | 'unlinked'
  /** The account got another address on another device. The stored credentials still have the old one. */
  | 'outdated'
  | 'signedIn'
  /** The profile has no account. */
  | 'local'
  /** The device can sign in with the stored credentials. */
  | 'signedOut'
  /** The device will sign in once an obstacle is gone, such as a missing network. */
  | 'waiting'
  /** The profile has an account, but the player has to enter its password. */
  | 'locked';

export function stateOf({ stored, obstacle, linkedUid, ...identity }: Identity): IdentityState {
  const { profileId, user, document, offered } = identity;
  if (!profileId || user === undefined) return 'unknown';
  if (user) {
    const address = user.email?.toLowerCase() ?? null;
    if (user.uid === linkedUid)
      return stored && stored !== address && obstacle !== 'paused' ? 'outdated' : 'signedIn';
    if (offered && offered === address) return 'offered';
    // When the credentials can't be read the account stays signed in.
    if (stored === undefined) return obstacle ? 'signedIn' : 'unknown';
    if (stored !== address) return obstacle === 'paused' ? 'signedIn' : 'foreign';
    return document ? 'unlinked' : 'signedIn';
  }
  if (stored === undefined) return obstacle ? 'waiting' : 'unknown';
  if (stored === null) return linkedUid ? 'locked' : 'local';
  if (obstacle === 'refused') return 'locked';
  return obstacle ? 'waiting' : 'signedOut';
}

const OWN: readonly IdentityState[] = ['offered', 'unlinked', 'outdated', 'signedIn'];
const SETTLED: readonly IdentityState[] = ['offered', 'outdated', 'signedIn', 'local', 'waiting', 'locked'];

/** The signed-in account if it belongs to the profile, otherwise null. */
export const accountOf = (identity: Identity): AuthUser | null =>
  OWN.includes(stateOf(identity)) ? (identity.user ?? null) : null;

/** Whether the device has done all that it can do without the player. */
export const isSettled = (identity: Identity): boolean => SETTLED.includes(stateOf(identity));

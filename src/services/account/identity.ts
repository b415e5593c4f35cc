import type { AuthUser } from '@/store/authReducer';
import type { UserDocument } from '@/store/userReducer';

/**
 * Why the device doesn't sign in with the stored credentials: the server can't be reached, they are wrong, or a running
 * operation does it itself.
 */
export type Obstacle = 'unreachable' | 'refused' | 'held';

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

/** A change of the identity. `of` names the profile or account that it is about. */
export type News =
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
export function learn(before: Identity, news: News): Identity {
  const change = toChange(before, news);
  const isNew = (Object.keys(change) as (keyof Identity)[]).some((key) => change[key] !== before[key]);
  return isNew ? { ...before, ...change } : before;
}

function toChange(before: Identity, news: News): Partial<Identity> {
  if ('profile' in news) {
    const { id, linkedUid } = news.profile;
    const isSame = id === before.profileId;
    return { profileId: id, linkedUid, ...(!isSame && { stored: undefined, obstacle: null, offered: null }) };
  }
  if ('user' in news) {
    const { user } = news;
    const isSame = user?.uid === before.user?.uid;
    return { user, ...(!isSame && { document: undefined }), ...(user && { obstacle: null }) };
  }
  if ('document' in news) return news.of === before.user?.uid ? { document: news.document } : {};
  if ('offered' in news) return { offered: news.offered };
  if (news.of !== before.profileId) return {};
  if (!('stored' in news)) return { obstacle: news.obstacle };
  return { stored: news.stored?.trim().toLowerCase() ?? null, obstacle: news.obstacle ?? null };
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
    if (user.uid === linkedUid) return 'signedIn';
    const address = user.email?.toLowerCase() ?? null;
    if (offered && offered === address) return 'offered';
    // When the credentials can't be read the account stays signed in.
    if (stored === undefined) return obstacle ? 'signedIn' : 'unknown';
    if (stored !== address) return obstacle === 'held' ? 'signedIn' : 'foreign';
    return document ? 'unlinked' : 'signedIn';
  }
  if (stored === undefined) return obstacle ? 'waiting' : 'unknown';
  if (stored === null) return linkedUid ? 'locked' : 'local';
  if (obstacle === 'refused') return 'locked';
  return obstacle ? 'waiting' : 'signedOut';
}

const OWN: readonly IdentityState[] = ['offered', 'unlinked', 'signedIn'];
const SETTLED: readonly IdentityState[] = ['offered', 'signedIn', 'local', 'waiting', 'locked'];

/** The signed-in account if it belongs to the profile, otherwise null. */
export const accountOf = (identity: Identity): AuthUser | null =>
  OWN.includes(stateOf(identity)) ? (identity.user ?? null) : null;

/** Whether the device has done all that it can do without the player. */
export const isSettled = (identity: Identity): boolean => SETTLED.includes(stateOf(identity));

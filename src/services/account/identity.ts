import type { AuthUser } from '@/store/authReducer';
import type { UserDocument } from '@/store/userReducer';

/** Why nobody signs in with the stored credentials: no answer came, they are wrong, or a running operation sees to it. */
export type Obstacle = 'unreachable' | 'refused' | 'held';

/** All that tells who plays on this device. */
export interface Identity {
  /** The current profile; empty until the progress is open. */
  readonly profileId: string;
  /** The account that the profile is linked to. */
  readonly linkedUid: string | null;
  /** The address of the credentials that are stored for the profile; undefined until they were read. */
  readonly stored: string | null | undefined;
  /** The account that is signed in on the device; undefined until the device has found out. */
  readonly user: AuthUser | null | undefined;
  /** The record of that account; undefined until it has come. */
  readonly document: UserDocument | null | undefined;
  /** The address of an account that the device has found: the player is asked whether to go on with it. */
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

/** What has become known. What belongs to a profile or an account names it in `of`. */
export type News =
  | { profile: { id: string; linkedUid: string | null } }
  | { stored: string | null; of: string; obstacle?: Obstacle }
  | { obstacle: Obstacle | null; of: string }
  | { user: AuthUser | null }
  | { document: UserDocument | null; of: string }
  | { offered: string | null };

/** The identity with the news in it; the same object if they are about somebody who has gone, or nothing new. */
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
  /** The device is still finding out. */
  | 'unknown'
  /** The account that is signed in belongs to another profile: it has to be left first. */
  | 'foreign'
  /** The player is asked about the account. */
  | 'offered'
  /** The profile's account is signed in, and the profile has to be linked to it. */
  | 'unlinked'
  | 'signedIn'
  /** The profile has no account. */
  | 'local'
  /** The device can sign in by itself. */
  | 'signedOut'
  /** The same, when something has changed: the network, or whatever holds it up. */
  | 'waiting'
  /** The profile has an account, but only the player can sign in. */
  | 'locked';

export function stateOf({ stored, obstacle, linkedUid, ...identity }: Identity): IdentityState {
  const { profileId, user, document, offered } = identity;
  if (!profileId || user === undefined) return 'unknown';
  if (user) {
    if (user.uid === linkedUid) return 'signedIn';
    const address = user.email?.toLowerCase() ?? null;
    if (offered && offered === address) return 'offered';
    // Nobody loses an account because the credentials can't be read.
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

/** The account as the rest of the app may know it: one that belongs to another profile is nobody's business. */
export const accountOf = (identity: Identity): AuthUser | null =>
  OWN.includes(stateOf(identity)) ? (identity.user ?? null) : null;

/** Nothing is left to do but for the player. */
export const isSettled = (identity: Identity): boolean => SETTLED.includes(stateOf(identity));

import { IDLE, type LoadableState } from './loadable';

/** The account's record in the cloud. */
export interface UserDocument {
  displayName?: string;
  username?: string;
  email?: string;
  notificationsEnabled?: boolean;
  games?: Record<string, boolean>;
}

/** Accounts aren't built yet: there is never a document. */
export const reducer = (state: LoadableState<UserDocument> = IDLE): LoadableState<UserDocument> => state;

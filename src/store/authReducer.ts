import { IDLE, type LoadableState } from './loadable';

/** The signed-in cloud account. */
export interface AuthUser {
  uid: string;
  email: string | null;
  isAnonymous: boolean;
}

export interface AuthSlice extends LoadableState<AuthUser> {
  /** False for accounts that the app made up by itself. */
  isFullAccount: boolean;
}

const initialState: AuthSlice = { ...IDLE, isFullAccount: false };

/** Accounts aren't built yet: nobody is ever signed in. */
export const reducer = (state: AuthSlice = initialState): AuthSlice => state;

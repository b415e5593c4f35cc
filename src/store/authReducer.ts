import { LoadingStates } from '@/core/enumerations';
import { defineSlice } from './defineSlice';
import { IDLE, type LoadableState } from './loadable';

/** The signed-in cloud account. */
export interface AuthUser {
  uid: string;
  email: string | null;
  isAnonymous: boolean;
}

export interface AuthSlice extends LoadableState<AuthUser> {
  /** False for accounts whose address the app has made up. */
  isFullAccount: boolean;
  /** The profile has an account, but the player has to sign in: the device has no valid password. */
  isLocked: boolean;
}

const initialState: AuthSlice = { ...IDLE, isFullAccount: false, isLocked: false };

export const { actions: authActions, reducer } = defineSlice('firebase:action:auth', initialState, {
  updateFirebaseUser: (_, user: AuthUser | null, isFullAccount: boolean, isLocked = false) => ({
    loadingState: user ? LoadingStates.SUCCESS : LoadingStates.IDLE,
    error: null,
    data: user && { uid: user.uid, email: user.email, isAnonymous: user.isAnonymous },
    isFullAccount,
    isLocked,
  }),
  updateState: (_, loadingState: LoadingStates, error: AuthSlice['error'] = null) => ({
    loadingState,
    error,
  }),
});

import { LoadingStates } from '@/core/enumerations';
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

export const ACTION = {
  UPDATE_AUTH_USER: 'firebase:action:update_auth_user',
  UPDATE_AUTH_STATE: 'firebase:action:update_auth_state',
} as const;

export type AuthAction =
  | {
      type: typeof ACTION.UPDATE_AUTH_USER;
      payload: { user: AuthUser | null; isFullAccount: boolean; isLocked: boolean };
    }
  | { type: typeof ACTION.UPDATE_AUTH_STATE; payload: Pick<AuthSlice, 'loadingState' | 'error'> };

const initialState: AuthSlice = { ...IDLE, isFullAccount: false, isLocked: false };

export function reducer(state: AuthSlice = initialState, action: AuthAction): AuthSlice {
  switch (action.type) {
    case ACTION.UPDATE_AUTH_USER: {
      const { user, isFullAccount, isLocked } = action.payload;
      const loadingState = user ? LoadingStates.SUCCESS : LoadingStates.IDLE;
      return { loadingState, error: null, data: user, isFullAccount, isLocked };
    }
    case ACTION.UPDATE_AUTH_STATE:
      return { ...state, ...action.payload };
    default:
      return state;
  }
}

export const authActions = {
  updateFirebaseUser: (user: AuthUser | null, isFullAccount: boolean, isLocked = false): AuthAction => ({
    type: ACTION.UPDATE_AUTH_USER,
    payload: {
      user: user && { uid: user.uid, email: user.email, isAnonymous: user.isAnonymous },
      isFullAccount,
      isLocked,
    },
  }),
  updateState: (loadingState: LoadingStates, error: AuthSlice['error'] = null): AuthAction => ({
    type: ACTION.UPDATE_AUTH_STATE,
    payload: { loadingState, error },
  }),
};

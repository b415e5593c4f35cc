import { LoadingStates } from '@/core/enumerations';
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
  /** The device has found out by now who is signed in, or that nobody is. */
  isKnown: boolean;
}

export const ACTION = {
  UPDATE_AUTH_USER: 'firebase:action:update_auth_user',
  UPDATE_AUTH_STATE: 'firebase:action:update_auth_state',
} as const;

export type AuthAction =
  | { type: typeof ACTION.UPDATE_AUTH_USER; payload: { user: AuthUser | null; isFullAccount: boolean } }
  | { type: typeof ACTION.UPDATE_AUTH_STATE; payload: Pick<AuthSlice, 'loadingState' | 'error'> };

const initialState: AuthSlice = { ...IDLE, isFullAccount: false, isKnown: false };

export function reducer(state: AuthSlice = initialState, action: AuthAction): AuthSlice {
  switch (action.type) {
    case ACTION.UPDATE_AUTH_USER: {
      const { user, isFullAccount } = action.payload;
      const loadingState = user ? LoadingStates.SUCCESS : LoadingStates.IDLE;
      return { loadingState, error: null, data: user, isFullAccount, isKnown: true };
    }
    case ACTION.UPDATE_AUTH_STATE:
      return { ...state, ...action.payload };
    default:
      return state;
  }
}

export const authActions = {
  updateFirebaseUser: (user: AuthUser | null, isFullAccount: boolean): AuthAction => ({
    type: ACTION.UPDATE_AUTH_USER,
    payload: {
      user: user && { uid: user.uid, email: user.email, isAnonymous: user.isAnonymous },
      isFullAccount,
    },
  }),
  updateState: (loadingState: LoadingStates, error: AuthSlice['error'] = null): AuthAction => ({
    type: ACTION.UPDATE_AUTH_STATE,
    payload: { loadingState, error },
  }),
};

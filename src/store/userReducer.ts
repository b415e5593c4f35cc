import type { UserDocument } from '@shared/records/accounts';
import { LoadingStates } from '@/core/enumerations';
import { IDLE, type LoadableState } from './loadable';

export type { UserDocument };

export type UserSlice = LoadableState<UserDocument>;

export const ACTION = {
  UPDATE_USER: 'firebase:action:update_user',
  UPDATE_USER_STATE: 'firebase:action:update_user_state',
} as const;

export type UserAction =
  | { type: typeof ACTION.UPDATE_USER; payload: { user: UserDocument | null } }
  | { type: typeof ACTION.UPDATE_USER_STATE; payload: Pick<UserSlice, 'loadingState' | 'error'> };

/** The account's document in the cloud. */
export function reducer(state: UserSlice = IDLE, action: UserAction): UserSlice {
  switch (action.type) {
    case ACTION.UPDATE_USER: {
      const { user } = action.payload;
      return { loadingState: user ? LoadingStates.SUCCESS : LoadingStates.IDLE, error: null, data: user };
    }
    case ACTION.UPDATE_USER_STATE:
      return { ...state, ...action.payload };
    default:
      return state;
  }
}

export const userActions = {
  updateUser: (user: UserDocument | null): UserAction => ({ type: ACTION.UPDATE_USER, payload: { user } }),
  updateState: (loadingState: LoadingStates, error: UserSlice['error'] = null): UserAction => ({
    type: ACTION.UPDATE_USER_STATE,
    payload: { loadingState, error },
  }),
};

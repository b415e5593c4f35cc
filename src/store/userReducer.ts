/*
 * Holds the user document as a loadable: updateUser replaces the document, and updateState reports
 * on loading it.
 */
import type { UserDocument } from '@shared/records/accounts';
import { LoadingStates } from '@/core/enumerations';
import { defineSlice } from './defineSlice';
import { IDLE, type LoadableState } from './loadable';

export type { UserDocument };

export type UserSlice = LoadableState<UserDocument>;

const initialState: UserSlice = IDLE;

/** The account's document in the cloud. */
export const { actions: userActions, reducer } = defineSlice('firebase:action:user', initialState, {
  // A null user leads back to IDLE, not SUCCESS.
  updateUser: (_, user: UserDocument | null) => ({
    loadingState: user ? LoadingStates.SUCCESS : LoadingStates.IDLE,
    error: null,
    data: user,
  }),
  // Leaves data out, so a document loaded earlier survives a reload or an error.
  updateState: (_, loadingState: LoadingStates, error: UserSlice['error'] = null) => ({
    loadingState,
    error,
  }),
});

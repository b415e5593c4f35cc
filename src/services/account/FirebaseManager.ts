import { AlertManager } from '@/core/AlertManager';
import { localizedString } from '@/localisation/localizedString';
import type { AuthUser } from '@/store/authReducer';
import type { Dispatch, GetState } from '@/store/store';
import type { UserDocument } from '@/store/userReducer';

/** What the server does for games with friends. */
export const API_METHODS = {
  JOIN_GAME: 'join_game',
  LEAVE_GAME: 'leave_game',
  START_ROUND: 'start_round',
  SEND_ANSWER: 'send_answer',
  END_ROUND: 'end_round',
  SERVER_END_ROUND: 'server_end_round',
} as const;

/** Whether a call needs an account. */
export const AuthorizationTypes = { NONE: 'none', OPTIONAL: 'optional', MANDATORY: 'mandatory' } as const;

type SignInCallback = (user: AuthUser | null, document: UserDocument | null) => void;

/** The player's cloud account. It isn't built yet: everybody is signed out. */
export const FirebaseManager = {
  initialize: async (_dispatch: Dispatch, _getState: GetState) => true,
  getFirebaseUser: (): AuthUser | null => null,
  getUserId: (): string | null => null,
  getUser: (): UserDocument | null => null,
  async callAPI(_method: string, _params: object, _authorization: string): Promise<unknown> {
    throw new Error(localizedString('online_error_unauthorized'));
  },
  async createSyntheticAccount(_displayName: string) {
    AlertManager.showError(localizedString('online_error_unauthorized'));
    return false;
  },
  async deleteUser(): Promise<true> {
    throw new Error(localizedString('online_error_unauthorized'));
  },
  createAuthOnlySyntheticAccount: async () => false,
  attemptRecoverySignIn: async () => false,
  registerAuthStateChangedCallback: (_name: string, _callback: SignInCallback) => {},
  linkCurrentProfileWhenReady: () => {},
  resetCredentials: async (_profileId?: string) => false,
  signOut: async () => true,
  sendFeedback: async (_message: string, _locationId?: string | null) => {
    AlertManager.showError(localizedString('feedback_unavailable'));
    return false;
  },
};

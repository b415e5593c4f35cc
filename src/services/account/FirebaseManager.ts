import { AlertManager } from '@/core/AlertManager';
import { localizedString } from '@/localisation/localizedString';
import type { AuthUser } from '@/store/authReducer';
import type { Dispatch, GetState } from '@/store/store';
import type { UserDocument } from '@/store/userReducer';

type SignInCallback = (user: AuthUser | null, document: UserDocument | null) => void;

/** The player's cloud account. It isn't built yet: everybody is signed out. */
export const FirebaseManager = {
  initialize: async (_dispatch: Dispatch, _getState: GetState) => true,
  getFirebaseUser: (): AuthUser | null => null,
  getUserId: (): string | null => null,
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

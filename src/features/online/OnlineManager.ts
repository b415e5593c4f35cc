import { AlertManager } from '@/core/AlertManager';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import type { Dispatch, GetState } from '@/store/store';

function refuse(): false {
  AlertManager.showError(localizedString('online_unavailable'));
  return false;
}

/** Games with friends. They aren't built yet: no game can be made, joined or found. */
export const OnlineManager = {
  initialize: (dispatch: Dispatch, getState: GetState) => FirebaseManager.initialize(dispatch, getState),
  joinGameFromLink: async (_gameId: string) => refuse(),
  deleteAccount: async () => refuse(),
  getNotificationsEnabled: () => false,
  setNotificationsEnabled: async (_on: boolean) => false,
};

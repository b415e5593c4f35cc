import { AppConstants } from '@/core/build/AppConstants';
import { filterRecoveryServices } from '@/data/rules/profileLink';
import { User } from '@/data/userdata/User';
import { type Credential, credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';

const BASE = 'com.quorvane.orbisle:onlinefirebase';
/** The entry of the oldest versions. */
export const LEGACY_SERVICE = 'com.quorvane.orbisle:leagues';

/** The entry in which older versions stored one account for the whole device. */
export const getBaseServiceName = () => (AppConstants.isVariant('RELEASE') ? BASE : `${BASE}:testing`);
const getServiceNameForProfile = (profileId: string) => `${getBaseServiceName()}:${profileId}`;

/** Calls `run` with the entry of a profile, by default the current one. Gives `none` when there is no profile. */
async function withService<T, N>(
  profileId: string | undefined,
  none: N,
  run: (service: string) => Promise<T>,
): Promise<T | N> {
  const id = profileId ?? User.getCurrentId();
  if (id) return run(getServiceNameForProfile(id));
  Logger.log('[ACCOUNT] no profile yet');
  return none;
}

/** Stores the account of each profile in the device's secure store. Throws when the store fails. */
export const profileCredentials = {
  getServiceNameForProfile,

  getCredentials: (profileId?: string): Promise<Credential | null> =>
    withService(profileId, null, (service) => credentialStore.get(service)),

  setCredentials: (credential: Credential, profileId?: string): Promise<boolean> =>
    withService(profileId, false, async (service) => {
      await credentialStore.set(service, credential);
      return true;
    }),

  resetCredentials: (profileId?: string): Promise<boolean> =>
    withService(profileId, false, async (service) => {
      try {
        await credentialStore.remove(service);
        return true;
      } catch (error) {
        Logger.error('[ACCOUNT] credentials stay', error);
        return false;
      }
    }),

  /** Finds the account of an earlier installation. */
  async findRecoveryCredentials(): Promise<Credential | null> {
    try {
      for (const service of filterRecoveryServices(await credentialStore.list(), getBaseServiceName())) {
        const found = await credentialStore.get(service);
        if (found?.username && found.password) return found;
      }
    } catch (error) {
      Logger.error('[ACCOUNT] no recovery', error);
    }
    return null;
  },
};

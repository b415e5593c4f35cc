/*
 * Builds the app's one cloud, with the session token kept in the credential store. The address is
 * passed as a function, so it can be set after this module has loaded.
 */
import { credentialStore } from '../credentials';
import { openEntries } from '../entries';
import { createCloud } from './cloud';

export { deleteField, field, increment, serverTime } from '@shared/rules/changes';
export { CloudError } from './CloudError';
export type { Cloud } from './cloud';

const SERVICE = 'cloud-session';

let address = '';

/** Sets the server's address. Call it before anything else. */
export function setCloudAddress(api: string): void {
  address = api;
}

/** The app's cloud. */
export const cloud = createCloud({
  address: () => address,
  entries: openEntries(),
  tokens: {
    read: async () => (await credentialStore.get(SERVICE))?.password ?? null,
    // Null or an empty token deletes the entry.
    write: (token) =>
      token
        ? credentialStore.set(SERVICE, { username: '', password: token })
        : credentialStore.remove(SERVICE),
  },
});

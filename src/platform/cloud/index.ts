import { credentialStore } from '../credentials';
import { dataPrefix } from '../device';
import { openBrowserStorage } from '../keyValueStore';
import { createCloud, memory } from './cloud';

export { deleteField, field, increment, serverTime } from '@shared/rules/changes';
export { CloudError } from './CloudError';
export type { Cloud } from './cloud';

const SERVICE = 'cloud-session';

const storage = openBrowserStorage();
let address = '';

/** Where the server answers; say it before the first use. */
export function setCloudAddress(api: string): void {
  address = api;
}

/** The app's cloud. */
export const cloud = createCloud({
  address: () => address,
  entries: storage
    ? {
        getItem: (key) => storage.getItem(dataPrefix + key),
        setItem: (key, text) => storage.setItem(dataPrefix + key, text),
        removeItem: (key) => storage.removeItem(dataPrefix + key),
      }
    : memory(),
  tokens: {
    read: async () => (await credentialStore.get(SERVICE))?.password ?? null,
    write: (token) =>
      token
        ? credentialStore.set(SERVICE, { username: '', password: token })
        : credentialStore.remove(SERVICE),
  },
});

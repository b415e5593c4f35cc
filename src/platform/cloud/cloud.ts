import { type Entries, memoryEntries } from '../entries';
import { Auth, type TokenStore } from './Auth';
import type { SocketClass } from './Connection';
import { Documents } from './Documents';

interface Options {
  /** The address of the server's calls, "https://example.org/api". */
  address: () => string;
  /** Stores the signed-in account and a copy of its document. By default nothing is stored. */
  entries?: Entries;
  tokens?: TokenStore;
  Socket?: SocketClass;
}

/** The app's connection to the server: account, documents and calls. The app has one; tests create several. */
export function createCloud({
  address,
  entries = memoryEntries(),
  tokens = memoryToken(),
  Socket = WebSocket,
}: Options) {
  const auth = new Auth(address, entries, tokens);
  const documents = new Documents(
    {
      socketAddress: () => `${address().replace(/^http/, 'ws')}/socket`,
      token: () => auth.getToken(),
      call: (name, params) => auth.call(name, params),
      onUser: (user) => auth.refresh(user),
      onSignedOut: async () => auth.forget(await auth.getToken()),
      isSignedIn: () => auth.currentUser !== null,
    },
    entries,
    Socket,
  );
  auth.onSwitch(() => documents.reset());
  return { auth, documents, call: auth.call, callAPI: auth.callAPI };
}

export type Cloud = ReturnType<typeof createCloud>;

function memoryToken(): TokenStore {
  let token: string | null = null;
  return {
    read: async () => token,
    write: async (value) => {
      token = value;
    },
  };
}

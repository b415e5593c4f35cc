import { type Entries, memoryEntries } from '../entries';
import { Auth, type TokenStore } from './Auth';
import type { SocketClass } from './Connection';
import { Documents } from './Documents';

interface Options {
  /** Where the server answers calls, "https://example.org/api". */
  address: () => string;
  /** Keeps who is signed in, and a copy of the player's own document; nothing by default. */
  entries?: Entries;
  tokens?: TokenStore;
  Socket?: SocketClass;
}

/** The server as the app sees it: who is signed in, documents, calls. One for the app; tests make several. */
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
  return { auth, documents, call: auth.call.bind(auth) as Auth['call'] };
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

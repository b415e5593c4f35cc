import { type Backend, playerOf, type Service } from '../service';
import { admit, guardNewCode } from './codes';
import { denied } from './rights';

/** Calls that read documents once. Devices change and follow documents over the socket. */
export const createDocumentCalls = (backend: Backend) => {
  const { documents } = backend;
  return {
    calls: {
      async readDocument({ path }, caller) {
        const { player } = caller;
        await admit(backend, path, caller);
        const stored = await documents.read(path);
        if (!documents.rights.mayRead(player, path, stored.data)) throw denied();
        return stored;
      },

      async documentExists({ path }, caller) {
        playerOf(caller);
        if (!documents.rights.ofDocument(path).rights.findable) throw denied();
        await guardNewCode(backend, path, caller);
        return { exists: (await documents.read(path)).data !== null };
      },

      async queryDocuments({ collection, where = {}, from, to }, caller) {
        const player = playerOf(caller);
        const { rights, ids } = documents.rights.find(collection);
        if (!rights.list?.(player, where, ids)) throw denied();
        const found = await documents.query(collection, where, from, to);
        return { documents: found.filter(({ id, data }) => rights.read?.(player, data, [...ids, id])) };
      },
    },
  } satisfies Service;
};

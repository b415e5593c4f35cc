import { serveModules } from '../modules';
import { test as journey } from './journeyTest';

/** For journeys on single modules: pages open the sources one by one, beginning with an empty page at "/empty". */
export const test = journey.extend<object, { modules: string }>({
  // One server a worker: it prepares each source only once.
  modules: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads from the pattern what a fixture needs
    async ({}, use) => {
      const server = await serveModules();
      await use(new URL(server.address).origin);
      await server.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ modules }, use) => use(modules),
});

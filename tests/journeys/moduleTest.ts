import { serveModules } from '../modules';
import { test as journey } from './journeyTest';

/**
 * The test function for journeys on single modules. Pages load the sources directly; the first page is the empty one at
 * "/empty".
 */
export const test = journey.extend<object, { modules: string }>({
  // One server for each worker, so that it compiles each source only once.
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

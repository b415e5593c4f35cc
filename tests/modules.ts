import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { createServer, type Plugin } from 'vite';

/** Serves an empty page in which modules can run. */
const emptyPage: Plugin = {
  name: 'empty-page',
  configureServer: ({ middlewares }) => {
    middlewares.use('/empty', (_, response) =>
      response
        .setHeader('content-type', 'text/html')
        .end('<!doctype html><meta name="viewport" content="width=device-width">'),
    );
  },
};

/** Serves the sources directly, so that a single module runs in a real browser without the rest of the app. */
export async function serveModules(): Promise<{ address: string; close(): Promise<void> }> {
  const root = fileURLToPath(new URL('..', import.meta.url));
  const server = await createServer({
    root,
    configFile: false,
    // Each worker has a folder of its own, as they would overwrite each other's prepared libraries.
    cacheDir: `node_modules/.vite/modules-${process.env.TEST_PARALLEL_INDEX ?? 0}`,
    publicDir: 'packaged',
    appType: 'custom',
    logLevel: 'error',
    resolve: { alias: { '@shared': `${root}shared`, '@': `${root}src` } },
    optimizeDeps: { entries: ['tests/**/*.page.{ts,tsx}'] },
    server: { port: 0, hmr: false, watch: null },
    plugins: [emptyPage],
  });
  await server.listen();
  return { address: `${server.resolvedUrls?.local[0]}empty`, close: () => server.close() };
}

/**
 * Returns a function that calls the exported functions of a module in a page. Arguments and results must be plain data.
 */
export function callerOf<Module extends Record<keyof Module, (...values: never[]) => unknown>>(path: string) {
  return <Name extends keyof Module & string>(
    page: Page,
    name: Name,
    ...values: Parameters<Module[Name]>
  ): Promise<Awaited<ReturnType<Module[Name]>>> =>
    page.evaluate(`import('/${path}').then((module) => module.${name}(...${JSON.stringify(values)}))`);
}

import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createApp } from './app';
import { openBackend } from './backend';
import { type Settings, USUAL_PORT } from './settings';
import { openSocket } from './socket';

/** How long a stopping process waits for running requests, ms. Whatever stops it usually kills it after ten seconds. */
const PATIENCE = 3000;

/**
 * How long a connection may be idle behind a web server, ms. Some keep theirs for ten minutes. The side that sends the
 * requests has to close it, since a call that meets a closing connection fails.
 */
const IDLE = 11 * 60_000;

/** Serves the app at once. Calls wait until the database is open; `opened` resolves then. */
export async function startServer(settings: Settings) {
  const opened = openBackend(settings);
  const app = createApp(settings.appFolder, async (request, env) =>
    (await opened).calls.fetch(request, env as object),
  );
  const server = await listen(app.fetch, settings);
  if (settings.trustedProxies > 0) server.keepAliveTimeout = IDLE;
  const socket = openSocket(server, opened, settings.trustedProxies);
  return {
    port: (server.address() as AddressInfo).port,
    opened,
    async stop() {
      socket.close();
      await new Promise((resolve) => {
        server.close(resolve);
        server.closeIdleConnections();
        setTimeout(() => server.closeAllConnections(), PATIENCE).unref();
      });
      await (await opened).close();
    },
  };
}

/** Listens on `port`. Without one it takes the usual port, or any free one when that is taken. */
function listen(
  fetch: (request: Request) => Response | Promise<Response>,
  { host, port }: Pick<Settings, 'host' | 'port'>,
): Promise<Server> {
  return new Promise((resolve, reject) => {
    const server = serve({ fetch, hostname: host, port: port ?? USUAL_PORT }, () =>
      resolve(server),
    ) as Server;
    server.on('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE' && port === undefined) server.listen(0, host, () => resolve(server));
      else reject(new Error(`PORT or HOST can't be used: ${error.message}`));
    });
  });
}

import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createApp } from './app';
import { createCalls } from './calls';
import { openDatabase } from './database/database';
import { Documents } from './documents/documents';
import { collections, createServices } from './services';
import type { Settings } from './settings';
import { openSocket } from './socket';

/** Starts the whole back end. Resolves when it answers. */
export async function startServer(settings: Settings): Promise<{ port: number; stop(): Promise<void> }> {
  const database = await openDatabase({
    url: settings.databaseUrl,
    folder: settings.dataFolder === ':memory:' ? undefined : settings.dataFolder,
  });
  const documents = new Documents(database, collections);
  const { services, sessions } = createServices({ settings, database, documents });
  const app = createApp(settings.appFolder, createCalls(services, sessions));
  const server = await listen(app.fetch, settings.port);
  const socket = openSocket(server, documents, sessions);
  return {
    port: (server.address() as AddressInfo).port,
    async stop() {
      socket.close();
      await new Promise((resolve) => server.close(resolve));
      for (const service of services) service.stop?.();
      documents.stop();
      await database.close();
    },
  };
}

const USUAL_PORT = 8080;

/** Unless the port was asked for, any free one will do. */
function listen(fetch: (request: Request) => Response | Promise<Response>, port?: number): Promise<Server> {
  return new Promise((resolve, reject) => {
    const server = serve({ fetch, port: port ?? USUAL_PORT }, () => resolve(server)) as Server;
    server.on('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE' && port === undefined) server.listen(0, () => resolve(server));
      else reject(error);
    });
  });
}

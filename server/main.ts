import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createApp } from './app';

const port = Number(process.env.PORT ?? 8080);
const appFolder = process.env.APP_FOLDER ?? './dist';

const server = serve({ fetch: createApp(appFolder).fetch, port }, (address: AddressInfo) => {
  console.log(`Orbisle is ready: http://localhost:${address.port}`);
});

for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.on(signal, () => server.close(() => process.exit()));

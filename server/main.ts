import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createApp } from './app';

const { PORT, APP_FOLDER = './dist' } = process.env;

const server = serve(
  { fetch: createApp(APP_FOLDER).fetch, port: Number(PORT ?? 8080) },
  (address: AddressInfo) => {
    console.log(`Orbisle is ready: http://localhost:${address.port}`);
  },
);

// Unless the port was asked for, any free one will do.
server.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE' || PORT) throw error;
  server.listen(0);
});

for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.on(signal, () => server.close(() => process.exit()));

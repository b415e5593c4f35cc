import { readFile } from 'node:fs/promises';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { remoteConfiguration } from './remoteConfiguration';

const DAY = 86400;

/** The back end: the interface under "/api", and the app itself from the folder where it was built. */
export function createApp(appFolder: string): Hono {
  const app = new Hono();

  app.use('/api/*', cors());
  app.get('/api/remoteConfiguration', (c) => c.json(remoteConfiguration));
  app.all('/api/*', (c) => c.json({ error: 'unknown' }, 404));

  // Built scripts and styles carry a hash in their names; all else may change under its name.
  app.use('*', async (c, next) => {
    await next();
    const hashed = c.req.path.startsWith('/assets/') && c.res.ok;
    c.header('Cache-Control', hashed ? `public, max-age=${365 * DAY}, immutable` : 'no-cache');
  });
  app.use('*', serveStatic({ root: appFolder, precompressed: true }));

  // Invitations are links into the app.
  app.get('/m/*', async (c) => c.html(await readFile(`${appFolder}/index.html`, 'utf8')));
  return app;
}

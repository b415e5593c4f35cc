import { serveStatic } from '@hono/node-server/serve-static';
import { Hono, type MiddlewareHandler } from 'hono';
import { cors } from 'hono/cors';
import { protectApp, protectCalls } from './headers';
import { remoteConfiguration } from './remoteConfiguration';

const DAY = 86400;

type Answer = (request: Request, env: unknown) => Response | Promise<Response>;

/** Serves the back end under "/api", and the built app from its folder. */
export function createApp(appFolder: string, answer?: Answer): Hono {
  const app = new Hono();

  // The app learns the time from the replies.
  app.use('/api/*', protectCalls, cors({ exposeHeaders: ['Date'] }));
  app.get('/api/remoteConfiguration', (c) => c.json(remoteConfiguration));
  app.all('/api/*', (c) => answer?.(c.req.raw, c.env) ?? c.json({ error: 'unknown' }, 404));

  // The build writes compressed copies next to its files.
  const files = { root: appFolder, precompressed: true };
  const page = serveStatic({ ...files, path: 'index.html' });
  app.use('*', protectApp(appFolder), keepInBrowser);
  app.get('/legal/*', serveStatic({ ...files, rewriteRequestPath: (path) => `${path}.html` }));
  app.get('*', serveStatic(files));
  // Every other address opens the app, above all invitations.
  app.get('/m/*', page);
  app.get('*', (c, next) => (c.req.header('Accept')?.includes('text/html') ? page(c, next) : next()));
  return app;
}

/**
 * Built scripts and styles have a hash in their names, so browsers may keep them for ever. Other files are checked for
 * changes each time.
 */
const keepInBrowser: MiddlewareHandler = async (c, next) => {
  await next();
  const hashed = c.req.path.startsWith('/assets/') && c.res.ok;
  c.header('Cache-Control', hashed ? `public, max-age=${365 * DAY}, immutable` : 'no-cache');
  const modified = c.res.headers.get('Last-Modified');
  if (!modified || modified !== c.req.header('If-Modified-Since')) return;
  await c.res.body?.cancel();
  c.res = new Response(null, { status: 304, headers: c.res.headers });
};

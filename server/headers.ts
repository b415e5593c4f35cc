import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import type { MiddlewareHandler } from 'hono';
import { secureHeaders } from 'hono/secure-headers';

/** The scripts that stand in a page itself, as a policy names them. */
const hashScripts = (page: string) =>
  [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );

/** Other addresses below ours are none of our business. */
const general = { strictTransportSecurity: 'max-age=15552000' };

export const protectCalls = secureHeaders(general);

/** What browsers allow the built app and nobody else: its own scripts, and no frame around it. */
export function protectApp(appFolder: string): MiddlewareHandler {
  const page = `${appFolder}/index.html`;
  return secureHeaders({
    ...general,
    contentSecurityPolicy: {
      defaultSrc: ["'self'"],
      scriptSrc: ["'self'", ...(existsSync(page) ? hashScripts(readFileSync(page, 'utf8')) : [])],
      styleSrc: ["'self'", "'unsafe-inline'"],
      imgSrc: ["'self'", 'data:', 'blob:'],
      // Articles of the encyclopedia, and whatever a deployment keeps elsewhere: its calls, its legal pages. Older
      // browsers don't count the socket of the same address as "self".
      connectSrc: ["'self'", 'https:', 'wss:', 'ws:'],
      frameSrc: ["'self'", 'https:'],
      // The app shows its own legal pages.
      frameAncestors: ["'self'"],
      objectSrc: ["'none'"],
      baseUri: ["'none'"],
      formAction: ["'self'"],
    },
  });
}

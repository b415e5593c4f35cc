import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import type { MiddlewareHandler } from 'hono';
import { secureHeaders } from 'hono/secure-headers';

/** The hashes of a page's inline scripts, as the security policy lists them. */
const hashScripts = (page: string) =>
  [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );

/** Applies to this host only, not to its subdomains. */
const general = { strictTransportSecurity: 'max-age=15552000' };

export const protectCalls = secureHeaders(general);

/** The security policy of the built app: it runs only its own scripts, and other sites can't show it in a frame. */
export function protectApp(appFolder: string): MiddlewareHandler {
  const page = `${appFolder}/index.html`;
  return secureHeaders({
    ...general,
    contentSecurityPolicy: {
      defaultSrc: ["'self'"],
      scriptSrc: ["'self'", ...(existsSync(page) ? hashScripts(readFileSync(page, 'utf8')) : [])],
      styleSrc: ["'self'", "'unsafe-inline'"],
      imgSrc: ["'self'", 'data:', 'blob:'],
      // The app also loads articles of the encyclopedia, and whatever a deployment hosts elsewhere: calls, legal pages.
      // Older browsers don't count a WebSocket to the same address as "self".
      connectSrc: ["'self'", 'https:', 'wss:', 'ws:'],
      frameSrc: ["'self'", 'https:'],
      // The app shows its legal pages in a frame.
      frameAncestors: ["'self'"],
      objectSrc: ["'none'"],
      baseUri: ["'none'"],
      formAction: ["'self'"],
    },
  });
}

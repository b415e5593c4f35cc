import { createDecipheriv, createECDH, hkdfSync } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { PushSubscriptionRecord } from '../../shared/records/reminders';
import type { Notice } from '../reminders/push';

/** The keys with which the browser decrypts notices. */
const browser = createECDH('prime256v1');
browser.generateKeys();
const auth = Buffer.from('0123456789abcdef');

/** Decrypts a notice as browsers do: aes128gcm, RFC 8291. */
function decrypt(body: Buffer): Notice {
  const salt = body.subarray(0, 16);
  const size = body[20];
  const sender = body.subarray(21, 21 + size);
  const info = Buffer.concat([Buffer.from('WebPush: info\0'), browser.getPublicKey(), sender]);
  const secret = hkdfSync('sha256', browser.computeSecret(sender), auth, info, 32);
  const derive = (name: string, length: number) =>
    Buffer.from(hkdfSync('sha256', Buffer.from(secret), salt, `Content-Encoding: ${name}\0`, length));
  const decipher = createDecipheriv('aes-128-gcm', derive('aes128gcm', 16), derive('nonce', 12));
  const content = body.subarray(21 + size);
  decipher.setAuthTag(content.subarray(-16));
  const text = Buffer.concat([decipher.update(content.subarray(0, -16)), decipher.final()]);
  return JSON.parse(text.subarray(0, text.lastIndexOf(2)).toString());
}

/** A push service on this machine. Each path below it is the address of one browser. */
export function startPushService() {
  const arrived: { path: string; notice: Notice }[] = [];
  /** Browsers that have ended their subscription. */
  const gone = new Set<string>();
  /** Browsers for which the service refuses all notices. */
  const refusing = new Set<string>();
  const server = createServer((request, response) => {
    const parts: Buffer[] = [];
    request.on('data', (part) => parts.push(part));
    request.on('end', () => {
      const path = request.url ?? '';
      // It is down, or has too much to do.
      if (path.startsWith('/broken')) response.statusCode = Number(path.at(-1)) % 2 ? 503 : 429;
      else if (gone.has(path)) response.statusCode = 410;
      else if (refusing.has(path)) response.statusCode = 403;
      else arrived.push({ path, notice: decrypt(Buffer.concat(parts)) });
      response.end();
    });
  }).listen(0);
  return {
    gone,
    refusing,
    subscriptionOf: (path: string): PushSubscriptionRecord => ({
      endpoint: `http://localhost:${(server.address() as AddressInfo).port}${path}`,
      keys: { p256dh: browser.getPublicKey('base64url'), auth: auth.toString('base64url') },
    }),
    received: (path: string): Notice[] =>
      arrived.filter((each) => each.path === path).map(({ notice }) => notice),
    stop: () => server.close(),
  };
}

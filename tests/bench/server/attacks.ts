// Attacks a server from a process of its own. flood.ts names the attack, and ends the process when it is over.
import { createECDH, createHash, randomBytes, randomUUID } from 'node:crypto';
import { connect } from 'node:net';
import WebSocket from 'ws';
import type { Host } from './host';

export interface Target extends Host {
  attack: string;
  /** The address of a push service that never answers. */
  silent: string;
}

/** The network of a single attacker, which honest players share. */
export const SCHOOL = '192.0.2.1';
const ELSEWHERE = '198.51.100.';

/** How often each reply has come. */
const replies: Record<string, number> = {};

const times = <T>(count: number, make: (at: number) => T) =>
  Array.from({ length: count }, (_, at) => make(at));

async function post({ port }: Host, name: string, body: object | string, from: string, token?: string) {
  const reply = await fetch(`http://127.0.0.1:${port}/api/${name}`, {
    method: 'POST',
    headers: { 'X-Forwarded-For': from, ...(token && { Authorization: `Bearer ${token}` }) },
    body: typeof body === 'string' ? body : JSON.stringify(body),
  })
    .then((response) => response.json() as Promise<{ code?: string }>)
    .catch(() => ({ code: 'lost' }));
  const { code = 'done' } = reply;
  replies[code] = (replies[code] ?? 0) + 1;
}

/** Sends requests without end, so many at a time. */
function flood(atOnce: number, send: (at: number) => Promise<void>): void {
  let sent = 0;
  times(atOnce, async () => {
    for (;;) await send(sent++);
  });
}

/** The first backup of a device, signed as the app does it. A kilobyte holds about seven places. */
export function makeBackup({ secret }: Host, kilobytes: number): string {
  const record = { userId: 'me', lastSource: 'local', combinedRepetitions: 3, lastPlayedTimestamp: 1.8e12 };
  const userdata = {
    me: { locations: Object.fromEntries(times(kilobytes * 7, () => [randomUUID(), record])) },
  };
  const [username, password] = [randomUUID(), randomBytes(16).toString('hex')];
  const hash = createHash('md5')
    .update(JSON.stringify(userdata) + username + password + secret)
    .digest('hex');
  return JSON.stringify({ userdata, lastUpdate: 0, username, password, hash, now: Date.now() });
}

/** The subscription of a device at this push service. */
export const subscribe = (endpoint: string) => ({
  endpoint,
  keys: {
    p256dh: createECDH('prime256v1').generateKeys('base64url'),
    auth: randomBytes(16).toString('base64url'),
  },
});
export const remind = (id: string) => ({
  ...{ id, title: 'Daily Challenge', message: '5 questions', type: 'daily_challenge' },
  ...{ repeatDaily: false, time: Date.now() },
});

const newAccount = () => ({ email: `${randomUUID()}@example.org`, password: 'correct horse' });

export const attacks: Record<string, (target: Target) => void> = {
  'huge backups from 3 addresses'(target) {
    const bodies = times(3, () => makeBackup(target, 9000));
    flood(60, (at) => post(target, 'sync', bodies[at % 3] ?? '', ELSEWHERE + (at % 3)));
  },
  '4,000 open requests'({ port }) {
    const head = `POST /api/sync HTTP/1.1\r\nHost: x\r\nX-Forwarded-For: ${SCHOOL}\r\nContent-Length: 40000\r\n\r\n`;
    const open = () => {
      const socket = connect(port, '127.0.0.1').on('error', () => {});
      socket.on('close', () => setTimeout(open, 1000));
      socket.write(head + 'x'.repeat(30_000));
    };
    times(4000, open);
  },
  '200 MB of nonsense'(target) {
    const body = 'x'.repeat(2_000_000);
    flood(100, () => post(target, 'sync', body, SCHOOL));
  },
  'many small values from 30 addresses'(target) {
    const body = `{"events":[${'{},'.repeat(300_000)}{}]}`;
    flood(300, (at) => post(target, 'ingestAnalytics', body, ELSEWHERE + (at % 30)));
  },
  'wrong passwords'(target) {
    flood(1000, () => post(target, 'signIn', newAccount(), SCHOOL));
  },
  'new passwords from 12 addresses'(target) {
    flood(1200, (at) => post(target, 'createAccount', newAccount(), ELSEWHERE + (at % 12)));
  },
  'silent push devices'(target) {
    const reminders = times(60, (id) => remind(`${id}`));
    for (const device of times(20, (at) => subscribe(`${target.silent}${at}`)))
      void post(target, 'setReminders', { subscription: device, reminders }, SCHOOL);
  },
  '600 deaf sockets'({ port, players }) {
    times(600, (at) => {
      const { uid, token } = players[at % 10];
      const headers = { 'X-Forwarded-For': SCHOOL };
      const socket = new WebSocket(`ws://127.0.0.1:${port}/api/socket`, { headers }).on('error', () => {});
      const send = (message: object) => socket.send(JSON.stringify(message));
      const path = `Users/${uid}`;
      const tokens = times(50, (id) => [
        `${id}`,
        { token: randomBytes(1000).toString('hex'), os: 'web', bundleId: 'a', production: true },
      ]);
      socket.on('open', () => send({ hello: { token } }));
      socket.once('message', () => {
        send({ write: 'a', changes: [{ path, update: [[['pushTokens'], Object.fromEntries(tokens)]] }] });
        socket.pause();
        times(190, (id) => send({ listen: id, path }));
      });
    });
  },
  'guessed game codes'(target) {
    const letter = (at: number) => String.fromCharCode(65 + (Math.floor(at) % 26));
    flood(600, (at) => {
      const code = `QU${letter(at)}${letter(at / 26)}${letter(at / 676)}`;
      const { token } = target.players[at % target.players.length] ?? {};
      return post(target, 'readDocument', { path: `OnlineGames/${code}` }, SCHOOL, token);
    });
  },
};

process.once('message', (target: Target) => {
  attacks[target.attack]?.(target);
  process.on('message', () => process.send?.(replies));
});

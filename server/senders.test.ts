import { once } from 'node:events';
import type { IncomingMessage } from 'node:http';
import { PassThrough } from 'node:stream';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import WebSocket from 'ws';
import { userPath } from '../shared/records/accounts';
import { Senders } from './senders';
import { signUp, startBackend } from './testing/backend';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

test('a line that says more than any app does is closed, and nobody waits for it', async () => {
  const socket = new WebSocket(`${backend.address.replace('http', 'ws')}/socket`);
  await once(socket, 'open');
  socket.send('{"hello":{"token":null}}');
  for (let id = 0; id < 20_000; id++) socket.send(JSON.stringify({ listen: id, path: 'Users/nobody' }));
  const start = performance.now();
  await backend.device().call('pushKey', {});
  expect(performance.now() - start).toBeLessThan(2000);
  if (socket.readyState !== WebSocket.CLOSED) await once(socket, 'close');
});

test('a device that reads nothing can not go on talking for ever', async () => {
  const phone = backend.device();
  const path = userPath(await signUp(phone, 'Ada'));
  const token = { token: 'x'.repeat(2000), os: 'web', bundleId: 'orbisle', production: true };
  const pushTokens = Object.fromEntries(Array.from({ length: 50 }, (_, at) => [at, token]));
  await phone.documents.update(path, { pushTokens });

  const socket = new WebSocket(`${backend.address.replace('http', 'ws')}/socket`, {
    perMessageDeflate: false,
  });
  await once(socket, 'open');
  const send = (message: object) => socket.send(JSON.stringify(message));
  send({ hello: { token: await phone.auth.getToken() } });
  await once(socket, 'message');
  const closed = new Promise((resolve) => socket.once('close', resolve).on('error', () => {}));
  socket.pause();
  for (let id = 0; id < 190; id++) send({ listen: id, path });
  const now = performance.now.bind(performance);
  let minutes = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => now() + minutes * 60_000);
  for (; minutes < 3; minutes++) {
    for (let count = 0; count < 700; count++) send({ ping: true });
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
  clock.mockRestore();
  socket.resume();
  await closed;
}, 20_000);

test('long requests of one address share a room, and slow ones are cut off', async () => {
  const senders = new Senders();
  const send = (size: number, isWhole: boolean) => {
    const request = new PassThrough({ highWaterMark: size });
    request.write(Buffer.alloc(size));
    if (isWhole) request.end();
    return senders
      .readBody(request as unknown as IncomingMessage, 'school', { most: 20_000_000, within: 300 })
      .then(
        (body) => body.length,
        (error) => error.code,
      );
  };
  expect(await send(30_000_000, true)).toBe('invalid-argument');
  const slow = [send(20_000_000, false), send(20_000_000, false)];
  expect(await Promise.all([send(20_000_000, true), send(1000, true)])).toEqual(['unavailable', 1000]);
  expect(await Promise.all(slow)).toEqual(['unavailable', 'unavailable']);
  expect(await send(20_000_000, true)).toBe(20_000_000);
});

test('an address has no more lines when a request began without any and ended after them', async () => {
  const senders = new Senders();
  const request = new PassThrough();
  const body = senders.readBody(request as unknown as IncomingMessage, 'school', { most: 1, within: 1000 });
  await senders.inTurn('school', async () => {});
  const open = () => senders.openLine('school') !== null;
  expect(Array.from({ length: 5000 }, open).every(Boolean)).toBe(true);
  request.end();
  await body;
  expect(open()).toBe(false);
});

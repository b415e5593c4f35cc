import { once } from 'node:events';
import type { IncomingMessage } from 'node:http';
import { PassThrough } from 'node:stream';
import { afterAll, beforeAll, expect, test } from 'vitest';
import WebSocket from 'ws';
import { Senders } from './senders';
import { startBackend } from './testing/backend';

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

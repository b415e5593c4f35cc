import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, test } from 'vitest';
import type { OpenBackend } from './backend';
import { Room } from './gate';
import { openSocket } from './socket';

test('a device that hangs up while the database is still opening leaves no open line behind', async () => {
  const server = createServer().listen(0);
  let open = (_: OpenBackend) => {};
  const opened = new Promise<OpenBackend>((resolve) => {
    open = resolve;
  });
  const sockets = openSocket(server, opened, 0);
  const client = connect((server.address() as AddressInfo).port);
  const upgrade = once(server, 'upgrade');
  client.write('GET /api/socket HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n');
  client.write('Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: MDEyMzQ1Njc4OWFiY2RlZg==\r\n\r\n');
  const [, socket] = await upgrade;
  const closed = new Promise((resolve) => socket.once('close', resolve));
  client.resetAndDestroy();
  await closed;

  const room = new Room(1e6);
  open({ room, sessions: { onChange() {} }, presence: { watch() {} } } as never);
  await new Promise((resolve) => setImmediate(resolve));
  expect(room.bytes).toBe(0);
  sockets.close();
  server.close();
});

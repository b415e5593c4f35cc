import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { fileURLToPath } from 'node:url';
import { expect, onTestFinished, test } from 'vitest';
import { onlineGamePath } from '../shared/records/online';
import { increment } from '../shared/rules/changes';
import { createGame, makeDevice, signUp, until } from './testing/backend';
import { createDatabase, testServer } from './testing/database';

const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** Lies below the ports of outgoing connections: one of those could take it while the server is down. */
const PORT = 20_000 + (process.pid % 12_000);

/** Starts a server in its own process and waits until its database is open. */
async function start(env: Record<string, string>): Promise<ChildProcess> {
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    cwd: ROOT,
    stdio: ['ignore', 'pipe', 'inherit'],
    env: { ...process.env, APP_FOLDER: 'packaged', ...env },
  });
  onTestFinished(() => void server.kill('SIGKILL'));
  const ended = once(server, 'exit').then(() => Promise.reject(new Error('The server ended.')));
  ended.catch(() => {});
  await Promise.race([once(server.stdout, 'data'), ended]);
  await fetch(`http://localhost:${PORT}/api/health`);
  return server;
}

test('a killed server loses nothing that was confirmed, and devices go on by themselves', async () => {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-data-`);
  const database = testServer ? await createDatabase(testServer) : null;
  const env = { PORT: String(PORT), DATA_FOLDER: folder, DATABASE_URL: database?.url ?? '' };

  let server = await start(env);
  const device = makeDevice(`http://localhost:${PORT}/api`);
  await signUp(device, 'Ada');
  const game = onlineGamePath('ABCDE');
  await createGame(device, 'ABCDE');
  let seen = 0;
  const stop = device.documents.listen(game, (data) => {
    seen = data?.numRounds ?? 0;
  });

  let confirmed = 0;
  let sent = 0;
  const count = async () => {
    sent++;
    await device.documents.update(game, { numRounds: increment(1) }).then(
      () => confirmed++,
      () => {},
    );
  };
  for (let round = 0; round < 20; round++) await count();
  // Some of these are stored although their replies get lost.
  const underWay = Array.from({ length: 20 }, count);
  await Promise.all(underWay.slice(0, 3));
  server.kill('SIGKILL');
  await once(server, 'exit');
  server = await start(env);
  await Promise.all(underWay);
  await until(async () => (await device.documents.get(game))?.numRounds === seen);
  expect(seen).toBeGreaterThanOrEqual(confirmed);
  if (confirmed === sent) expect(seen).toBe(sent);

  stop();
  server.kill();
  await once(server, 'exit');
  await rm(folder, { recursive: true, force: true });
  await database?.drop();
});

import { connect, createServer, type Socket } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MOST_WRITES_UNDER_WAY } from '../../shared/messages';
import { type UserDocument, userPath } from '../../shared/records/accounts';
import { onlineGamePath } from '../../shared/records/online';
import { increment, serverTime } from '../../shared/rules/changes';
import {
  createGame,
  Documents,
  makeDevice,
  memoryEntries,
  PASSWORD,
  signUp,
  startBackend,
  until,
} from '../testing/backend';
import { testServer } from '../testing/database';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/** A connection to the server that the test can interrupt. */
async function openNetwork() {
  const lines = new Set<Socket>();
  const answers = new Set<Socket>();
  let isCut = false;
  const network = createServer((socket) => {
    if (isCut) {
      socket.destroy();
      return;
    }
    const onward = connect(Number(new URL(backend.address).port));
    for (const end of [socket, onward]) {
      lines.add(end);
      end.on('error', () => {});
      end.on('close', () => {
        socket.destroy();
        onward.destroy();
      });
    }
    answers.add(onward);
    socket.pipe(onward).pipe(socket);
  });
  await new Promise<void>((resolve) => network.listen(0, resolve));
  const address = network.address();
  return {
    address: `http://localhost:${typeof address === 'object' && address?.port}/api`,
    /** From now on devices can still send, but they receive nothing. */
    deafen() {
      for (const answer of answers) answer.unpipe();
    },
    cut() {
      isCut = true;
      for (const line of lines) line.destroy();
    },
    mend() {
      isCut = false;
    },
    close: () => network.close(),
  };
}

test('after a lost network both sides catch up by themselves', async () => {
  const network = await openNetwork();
  const phone = makeDevice(network.address);
  const uid = await signUp(phone, 'Ada');
  const tablet = backend.device();
  await tablet.auth.signIn(phone.auth.currentUser?.email ?? '', PASSWORD);
  let seen: UserDocument | null = null;
  const stop = phone.documents.listen(userPath(uid), (user) => {
    seen = user;
  });
  await until(() => seen);

  network.cut();
  await tablet.documents.update(userPath(uid), { notificationsEnabled: true });
  const stored = phone.documents.update(userPath(uid), { displayName: 'Ada L.' });
  expect(seen).toMatchObject({ displayName: 'Ada L.' });
  expect(seen).not.toHaveProperty('notificationsEnabled');
  network.mend();
  await stored;
  await until(() => seen?.notificationsEnabled && seen.displayName === 'Ada L.');
  expect(await tablet.documents.get(userPath(uid))).toEqual(seen);
  stop();
  network.close();
});

test('whoever comes back to a game gets all that has changed meanwhile, not only the last change', async () => {
  const [host, guest] = [backend.device(), backend.device()];
  for (const device of [host, guest]) await signUp(device, 'Flo');
  const game = onlineGamePath('AGAIN');
  await createGame(host, 'AGAIN');
  await guest.call('join_game', { gameId: 'AGAIN' });
  let seen: { numRounds?: number } | null = null;
  const refused = vi.fn();
  const stop = guest.documents.listen(game, (data) => (seen = data), refused);
  await until(() => seen);
  await guest.call('leave_game', { gameId: 'AGAIN' });
  await until(() => refused.mock.calls.length > 0);
  await host.documents.update(game, { numRounds: increment(1) });
  await guest.call('join_game', { gameId: 'AGAIN' });
  await until(() => seen?.numRounds === 1);
  stop();
});

// Writes of several documents are stored in another way than those of one.
test.each([
  ['ONCES', 1],
  ['TWICE', 2],
])('what was stored but not confirmed before the network was lost counts once: %s', async (code, size) => {
  const network = await openNetwork();
  const phone = makeDevice(network.address);
  const uid = await signUp(phone, 'Di');
  const game = onlineGamePath(code);
  await createGame(phone, code);
  const countRounds = async () => {
    const query = `select (data -> 'numRounds')::int as rounds from documents where path = $1`;
    const [row] = await backend.database.query<{ rounds: number }>(query, [game]);
    return row.rounds;
  };
  let hasDocument = false;
  const stop = phone.documents.listen(game, () => {
    hasDocument = true;
  });
  await until(() => hasDocument);

  network.deafen();
  const writes = Array.from({ length: 15 }, () =>
    phone.documents.write((batch) => {
      batch.update(game, { numRounds: increment(1) });
      if (size > 1) batch.update(userPath(uid), { lastActive: serverTime });
    }),
  );
  await until(async () => (await countRounds()) >= MOST_WRITES_UNDER_WAY);
  network.cut();
  network.mend();
  const confirmed = (await Promise.allSettled(writes)).filter(({ status }) => status === 'fulfilled');
  const rounds = await countRounds();
  expect(rounds).toBeLessThanOrEqual(writes.length);
  expect(rounds).toBeGreaterThanOrEqual(confirmed.length);
  stop();
  network.close();
});

test('a change that finds no network in time fails and is taken back', async () => {
  const network = await openNetwork();
  const phone = makeDevice(network.address);
  const uid = await signUp(phone, 'Bo');
  const names: (string | undefined)[] = [];
  const stop = phone.documents.listen(userPath(uid), (user) => names.push(user?.displayName));
  await until(() => names.length === 1);
  network.cut();
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const late = phone.documents.update(userPath(uid), { displayName: 'Bob' }).catch(({ code }) => code);
  vi.advanceTimersByTime(Documents.patience);
  vi.useRealTimers();
  expect(await late).toBe('deadline-exceeded');
  expect(names).toEqual(['Bo', 'Bob', 'Bo']);
  stop();
  network.close();
});

test('a start without a network knows who is signed in, and the document that was kept', async () => {
  const entries = memoryEntries();
  let token: string | null = null;
  const tokens = {
    read: async () => token,
    write: async (value: string | null) => {
      token = value;
    },
  };
  const start = (address: string) => makeDevice(address, { entries, tokens });
  const listen = async (cloud: ReturnType<typeof start>) => {
    let user: UserDocument | null = null;
    const stop = cloud.documents.listen(
      userPath(uid),
      (data) => {
        user = data;
      },
      undefined,
      { keep: true },
    );
    await until(() => user);
    stop();
    return user;
  };

  const online = start(backend.address);
  const uid = await signUp(online, 'Cleo');
  const user = await listen(online);
  expect(user).toMatchObject({ displayName: 'Cleo' });
  const offline = start('http://localhost:1/api');
  expect(offline.auth.currentUser?.uid).toBe(uid);
  expect(await listen(offline)).toEqual(user);

  await online.auth.signOut();
  expect(start('http://localhost:1/api').auth.currentUser).toBeNull();
  expect(entries.getItem('cloud:copy')).toBeNull();
});

test('nobody without an account opens a line', async () => {
  const Socket = vi.fn<() => WebSocket>();
  const guest = makeDevice(backend.address, { Socket });
  expect(guest.auth.currentUser).toBeNull();
  expect(await guest.documents.get(userPath('nobody'))).toBeNull();
  await expect(guest.documents.update(userPath('nobody'), { displayName: 'X' })).rejects.toMatchObject({
    code: 'unauthenticated',
  });
  expect(Socket).not.toHaveBeenCalled();
});

// A database server has many connections, and each would need this setting.
test.skipIf(testServer)(
  'what a database refuses that only reads, as with a full disk, is stored as soon as it can be',
  async () => {
    const phone = backend.device();
    const uid = await signUp(phone, 'Cy');
    const stop = phone.documents.listen(userPath(uid), () => {});
    const allow = (isAllowed: boolean) =>
      backend.database.query(`set default_transaction_read_only = ${!isAllowed}`);
    await allow(false);
    let isStored = false;
    const stored = phone.documents.update(userPath(uid), { displayName: 'Cyd' }).then(() => {
      isStored = true;
    });
    expect(await phone.documents.get(userPath(uid))).toMatchObject({ displayName: 'Cy' });
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(isStored).toBe(false);
    await allow(true);
    await stored;
    expect(await phone.documents.get(userPath(uid))).toMatchObject({ displayName: 'Cyd' });
    stop();
  },
);

import { once } from 'node:events';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import WebSocket from 'ws';
import { userPath } from '../shared/records/accounts';
import { Room, Turns } from './gate';
import { signUp, startBackend } from './testing/backend';

/** A job that goes on until it is told to end. */
function openJob() {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  return { end, run: () => ended };
}

test('a flood waits for itself: others have the next turn, and its newest job is the first of its own', async () => {
  const turns = new Turns({ all: 1 });
  const order: string[] = [];
  const first = openJob();
  void turns.run({ network: 'school' }, first.run);
  const ask = (name: string, network: string, player?: string) =>
    turns.run({ network, player }, async () => order.push(name));
  const all = [
    ...['1', '2', '3'].map((at) => ask(`flood ${at}`, 'school')),
    ask('neighbour', 'school', 'ada'),
    ask('other', 'home'),
  ];
  first.end();
  await Promise.all(all);
  expect(order).toEqual(['flood 3', 'other', 'neighbour', 'flood 2', 'flood 1']);
});

test('what waits for too long is refused, and nothing else', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const turns = new Turns({ all: 1 });
  const ask = (job: () => Promise<unknown>) => turns.run({ network: 'home' }, job).catch(({ code }) => code);
  const [first, second] = [openJob(), openJob()];
  const running = ask(first.run);
  const late = ask(async () => {});
  vi.advanceTimersByTime(Turns.patience / 2);
  const served = ask(second.run);
  vi.advanceTimersByTime(Turns.patience / 2);
  expect(await late).toBe('unavailable');
  first.end();
  await running;
  // The time of the second job would be over while the next one still waits.
  const next = ask(async () => 'next');
  vi.advanceTimersByTime(Turns.patience / 2);
  second.end();
  await served;
  expect(await next).toBe('next');
});

test('nobody takes more turns at once than the network and the player may', async () => {
  const turns = new Turns({ all: 9, network: 3, player: 2 });
  const running: string[] = [];
  for (const who of ['a 1', 'a 1', 'a 1', 'a 2', 'a 2', 'b 1', 'b 1', 'b 1', 'c 1']) {
    const [network, player] = who.split(' ');
    void turns.run({ network, player }, () => {
      running.push(who);
      return new Promise(() => {});
    });
  }
  for (let turn = 0; turn < 20; turn++) await new Promise((resolve) => setImmediate(resolve));
  expect(running.sort()).toEqual(['a 1', 'a 1', 'a 2', 'b 1', 'b 1', 'c 1']);
  expect(turns.getFull()).toEqual(['a']);
});

test('who has exchanged little waits for a few others, and not for all who have exchanged much', async () => {
  const turns = new Turns({ all: 1 });
  const order: string[] = [];
  const networks = Array.from({ length: 100 }, (_, at) => `flood ${at}`);
  for (const network of networks) turns.note(network, 1_000_000);
  const all = [...networks, 'home'].map((network) => turns.run({ network }, async () => order.push(network)));
  await Promise.all(all);
  expect(order.indexOf('home')).toBeLessThan(5);
});

test('a full room loses the oldest of the most demanding player of the most demanding network', () => {
  const room = new Room(1_000_000);
  const gone: string[] = [];
  const enter = (name: string, network: string, player: string, bytes: number) => {
    const place = room.enter({ network, player }, () => gone.push(name));
    place.hold(bytes);
    return place;
  };
  enter('pupil', 'school', 'ada', 100_000);
  enter('first', 'school', 'eve', 200_000);
  enter('second', 'school', 'eve', 200_000);
  const home = enter('home', 'home', 'bo', 400_000);
  expect(gone).toEqual([]);
  home.hold(500_000);
  expect(gone).toEqual(['first']);
  home.leave();
  enter('more', 'home', 'bo', 600_000);
  expect(gone).toEqual(['first']);
});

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
  // The work of this process, in microseconds: the time also depends on what else the machine does.
  const start = process.cpuUsage();
  await backend.device().call('pushKey', {});
  const { user, system } = process.cpuUsage(start);
  expect(user + system).toBeLessThan(2_000_000);
  if (socket.readyState !== WebSocket.CLOSED) await once(socket, 'close');
});

test('a device that reads nothing can not go on talking for ever', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Ada');
  const token = { token: 'x'.repeat(2000), os: 'web', bundleId: 'orbisle', production: true };
  const pushTokens = Object.fromEntries(Array.from({ length: 50 }, (_, at) => [at, token]));
  await phone.documents.update(userPath(uid), { pushTokens });

  const socket = new WebSocket(`${backend.address.replace('http', 'ws')}/socket`, {
    perMessageDeflate: false,
  });
  await once(socket, 'open');
  const send = (message: object) => socket.send(JSON.stringify(message));
  send({ hello: { token: await phone.auth.getToken() } });
  await once(socket, 'message');
  socket.on('error', () => {});
  socket.pause();
  const now = performance.now.bind(performance);
  let seconds = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => now() + seconds * 1000);
  // In no second it says more than an app may.
  for (; socket.readyState === WebSocket.OPEN; seconds++) {
    send({ listen: seconds, path: userPath(uid) });
    for (let count = 0; count < 40; count++) send({ ping: true });
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  clock.mockRestore();
  socket.terminate();
});

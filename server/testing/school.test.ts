import { once } from 'node:events';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import WebSocket from 'ws';
import { dailyManifestPath } from '../../shared/records/daily';
import { liveGamePath, onlineGamePath } from '../../shared/records/online';
import { field } from '../../shared/rules/changes';
import { makeAnswer } from '../../shared/testing/online';
import { createGame, type Device, newAddress, PASSWORD, signUp, startBackend, until } from './backend';

// A whole school behind one IP address does everything at once without reaching a limit.

const PUPILS = 120;
/** A game takes a hundred players. */
const CLASSES = ['FIRST', 'OTHER'];
const classOf = (pupil: number) => CLASSES[pupil % CLASSES.length];

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-03-01T09:00Z') });
  backend = await startBackend();
});
afterAll(async () => {
  await backend.stop();
  vi.useRealTimers();
});

const refusalOf = (failing: Promise<unknown>) =>
  failing.then(
    () => 'done',
    (error) => error.code,
  );
const enter = async (name: string) => {
  const device = backend.device();
  return { device, uid: await signUp(device, name) };
};

test('120 pupils sign up, mistype the code, join, answer in the same second and play the day', async () => {
  const teachers = await Promise.all(CLASSES.map((code) => enter(`Teacher ${code}`)));
  const pupils = await Promise.all(Array.from({ length: PUPILS }, (_, at) => enter(`Pupil ${at}`)));
  await Promise.all(teachers.map(({ device }, at) => createGame(device, CLASSES[at], 'live')));

  const join = ({ device }: { device: Device }, gameId: string) =>
    refusalOf(device.call('join_game', { gameId }));
  // A wrong code on the board, which everybody types three times, and a typo of each pupil.
  for (const wrong of [
    () => 'BOARD',
    () => 'BOARD',
    () => 'BOARD',
    (at: number) => `TYPO${'ABCDEFGHIJKL'[at % 12]}${'ABCDEFGHIJ'[Math.floor(at / 12)]}`,
  ]) {
    const replies = await Promise.all(pupils.map((pupil, at) => join(pupil, wrong(at))));
    expect(new Set(replies)).toEqual(new Set(['not-found']));
  }
  const joined = await Promise.all(pupils.map((pupil, at) => join(pupil, classOf(at))));
  expect(new Set(joined)).toEqual(new Set(['done']));

  await Promise.all(
    teachers.map(({ device }, at) =>
      device.documents.update(liveGamePath(CLASSES[at]), { [field('answers', '1')]: {}, currentTimer: 30 }),
    ),
  );
  await Promise.all(
    pupils.map(({ device, uid }, at) =>
      device.documents.update(liveGamePath(classOf(at)), { [field('answers', '1', uid)]: makeAnswer() }),
    ),
  );
  const answers = await Promise.all(
    teachers.map(async ({ device }, at) => {
      const node = await device.documents.get(liveGamePath(CLASSES[at]));
      return Object.keys(node?.answers?.[1] ?? {}).length;
    }),
  );
  expect(answers).toEqual([PUPILS / 2, PUPILS / 2]);
  expect((await teachers[0].device.documents.get(onlineGamePath('FIRST')))?.numUsers).toBe(PUPILS / 2 + 1);

  const date = '2027-03-01';
  const days = await Promise.all(pupils.map(({ device }) => device.documents.get(dailyManifestPath(date))));
  vi.setSystemTime(Date.now() + 60_000);
  const results = await Promise.all(
    pupils.map(({ device }, pupil) => {
      const taps = (days[pupil]?.targets ?? []).map(({ coordinates: { lat, lon } }, idx) => ({
        ...{ idx, lat: lat / 2, lon: lon / 2, kind: 'committed' as const },
        ...{ msSinceQuestionStart: 4000 + pupil, msToCommit: 4000 + pupil },
      }));
      const clientMeta = { buildFlavor: 'free', version: '7.0.0' };
      return refusalOf(device.call('submitDaily', { date, taps, clientMeta }));
    }),
  );
  expect(new Set(results)).toEqual(new Set(['done']));
});

test('a class shares one account, though many mistype its password', async () => {
  const email = newAddress();
  await signUp(backend.device(), 'Class 7b', email);
  const replies = await Promise.all(
    Array.from({ length: PUPILS }, (_, at) =>
      refusalOf(backend.device().auth.signIn(email, at % 3 === 0 ? `typo ${at}` : PASSWORD)),
    ),
  );
  expect(replies.filter((reply) => reply === 'done')).toHaveLength((PUPILS * 2) / 3);
  expect(replies).not.toContain('resource-exhausted');
});

test('a class answers the hundredth question as fast as the first', async () => {
  const teacher = await enter('Teacher');
  await createGame(teacher.device, 'LATER', 'live');
  const pupils = await Promise.all(Array.from({ length: 40 }, (_, at) => enter(`Pupil ${at}`)));
  for (const { device } of pupils) await device.call('join_game', { gameId: 'LATER' });
  const given = Object.fromEntries(Array.from({ length: 100 }, (_, at) => [`pupil${at}`, makeAnswer()]));
  const answers = Object.fromEntries(Array.from({ length: 99 }, (_, at) => [at + 1, given]));
  await backend.database.query(
    `update live_documents set data = data || jsonb_build_object('answers', $2::jsonb) where path = $1`,
    [liveGamePath('LATER'), JSON.stringify({ ...answers, 100: {} })],
  );

  let changes = 0;
  let present = 0;
  const stop = teacher.device.documents.listen(liveGamePath('LATER'), (node) => {
    changes++;
    present = Object.keys(node?.answers?.[100] ?? {}).length;
  });
  await until(() => changes > 0);
  await Promise.all(
    pupils.map(({ device, uid }) =>
      device.documents.update(liveGamePath('LATER'), { [field('answers', '100', uid)]: makeAnswer() }),
    ),
  );
  await until(() => present === pupils.length);
  stop();
  // Storing so much takes its time: what comes together is stored together.
  expect(changes).toBeLessThan(pupils.length / 2);
});

test('an impossible answer refuses nobody else’s', async () => {
  const teacher = await enter('Teacher');
  await createGame(teacher.device, 'MIXED', 'live');
  const path = liveGamePath('MIXED');
  await teacher.device.documents.update(path, { answers: { 1: {} } });
  let isOpen = false;
  const stop = teacher.device.documents.listen(path, () => {
    isOpen = true;
  });
  await until(() => isOpen);
  const [cheat, ...pupils] = await Promise.all(Array.from({ length: 9 }, (_, at) => enter(`Pupil ${at}`)));
  for (const { device } of pupils) await device.call('join_game', { gameId: 'MIXED' });

  const socket = new WebSocket(`${backend.address.replace('http', 'ws')}/socket`);
  await once(socket, 'open');
  socket.send(JSON.stringify({ hello: { token: await cheat.device.auth.getToken() } }));
  await once(socket, 'message');
  const deep = '['.repeat(9000) + ']'.repeat(9000);
  const answers = pupils.map(({ device, uid }, at) => {
    socket.send(`{"write":"${at}","changes":[{"path":"${path}","update":[[["answers","1","x"],${deep}]]}]}`);
    return refusalOf(device.documents.update(path, { [field('answers', '1', uid)]: makeAnswer() }));
  });
  expect(new Set(await Promise.all(answers))).toEqual(new Set(['done']));
  socket.terminate();
  stop();
});

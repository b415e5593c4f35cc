// Measures how fast the back end carries changes from player to player, on each database: npm run bench server
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { WebSocketServer } from 'ws';
import type { Database } from '../../../server/database/database';
import { readSettings } from '../../../server/settings';
import { startServer } from '../../../server/start';
import { createDatabase } from '../../../server/testing/database';
import { type Figure, median, report } from '../report';
import { measureFloods } from './flood';
import type { Host, Usage } from './host';
import { type Job, PAUSE, sleep, timeOfDay } from './players';
import { addLateRound, addLiveGame, addMillion, addPlayers, addReminders } from './records';

const CHANGES = 500;
const CONNECTIONS = 10_000;
const [GAMES, PLAYERS, SECONDS] = [300, 4, 20];
const [CLASS, QUESTIONS] = [100, 50];
const [SUBMISSIONS, REMINDERS] = [2000, 20_000];

const here = (file: string) => `${import.meta.dirname}/${file}`;
/**
 * Replies carry no number, so a child must get one question at a time. Listening after sending is
 * early enough, since a reply is handled in a later turn at the earliest.
 */
const ask = <T>(child: ChildProcess, message: object): Promise<T> => {
  child.send(message);
  return receive<T>(child);
};
/**
 * Takes only the next message, so a child that reports twice needs two calls. An exit after the
 * answer calls reject on a settled promise, which does nothing.
 */
const receive = <T>(child: ChildProcess) =>
  new Promise<T>((resolve, reject) => {
    child.once('message', (answer) => resolve(answer as T));
    child.once('exit', () => reject(new Error('A process of the benchmark ended early.')));
  });
/**
 * Runs one job in a process of its own. The work of the simulated devices therefore stays out of
 * the processor time that measureDatabase reads for this process, where the server runs.
 */
async function withPlayers<T>(job: Job): Promise<T> {
  const players = fork(here('players.ts'));
  const answer = await ask<T>(players, job);
  players.removeAllListeners('exit').kill();
  return answer;
}

/** The reference: ms for one changed row and one message to another process. */
async function measureBare(database: Database, uid: string): Promise<number> {
  const server = new WebSocketServer({ port: 0, perMessageDeflate: false });
  await new Promise((resolve) => server.once('listening', resolve));
  const address = server.address();
  const times: number[] = [];
  server.on('connection', async (socket) => {
    for (let at = 0; at < CHANGES; at++) {
      // The arrival is stamped in the other process, so this needs a clock that both share.
      // performance.now() alone starts anew in each process.
      const start = timeOfDay();
      const data = JSON.stringify({ username: uid, displayName: `name ${at}`, updated: start });
      // Changes the document that addPlayers made for this player. The message goes out only after
      // the update is done, so the figure is the sum of both.
      await database.query('update documents set data = $2::jsonb, version = version + 1 where path = $1', [
        `Users/${uid}`,
        data,
      ]);
      socket.send(data);
      const [arrival] = await once(socket, 'message');
      times.push(Number(arrival) - start);
      await sleep(PAUSE);
    }
    // Ends the 'answer' job in the other process, which waits for the close. Only then does
    // withPlayers return and the median get taken.
    socket.close();
  });
  await withPlayers({
    kind: 'answer',
    url: `ws://localhost:${typeof address === 'object' && address?.port}`,
  });
  server.close();
  return median(times);
}

/**
 * The place names the database, by a folder or by a URL. The parts run one after another on the
 * same server, so that they don't disturb each other's figures, and the server must run until the
 * reminders are measured.
 */
async function measureDatabase(place: Record<string, string>): Promise<Figure[]> {
  const settings = readSettings({ PORT: '0', APP_FOLDER: 'packaged', REMINDER_PACE: '500', ...place });
  const server = await startServer(settings);
  const { database } = await server.opened;
  const address = `http://localhost:${server.port}/api`;
  if (place.DATABASE_URL) await addMillion(database);

  const [player] = await addPlayers(database, 1);
  const bare = await measureBare(database, player.uid);
  const names = { address, player, count: CHANGES };
  const [sent, came] = await Promise.all([
    withPlayers<number[]>({ kind: 'write', ...names }),
    withPlayers<number[]>({ kind: 'read', ...names }),
  ]);
  // A change that the reader never saw counts as infinitely late, so it raises the median instead
  // of vanishing from it.
  const changes = sent.map((time, at) => (came[at] ?? Number.POSITIVE_INFINITY) - time);

  const games = [];
  for (let at = 0; at < GAMES; at++) {
    // Game 27 gets the code GABBA: 27 % 26 and 27 / 26 rounded down are both 1, the letter B. The
    // codes are unique for up to 676 games.
    const code = `GA${String.fromCharCode(65 + (at % 26), 65 + (Math.floor(at / 26) % 26), 65)}`;
    const players = await addPlayers(database, PLAYERS);
    await addLiveGame(database, code, players);
    games.push({ code, players });
  }
  const busyBefore = process.cpuUsage();
  const { times, lost, failed } = await withPlayers<{ times: number[]; lost: number; failed: number }>({
    kind: 'games',
    address,
    games,
    seconds: SECONDS,
  });
  const { user, system } = process.cpuUsage(busyBefore);
  // The share of one processor that the games kept busy: 6 seconds of work over 20 seconds give
  // 0.3. The report scales this to a load of 0.7, which makes 0.7 / 0.3 * 1,200 = 2,800 players.
  const busy = (user + system) / 1e6 / SECONDS;

  const pupils = await addPlayers(database, CLASS);
  await addLateRound(database, 'CLASS', pupils, QUESTIONS);
  const answers = await withPlayers<number>({
    kind: 'class',
    address,
    code: 'CLASS',
    question: QUESTIONS,
    players: pupils,
  });
  const backup = await withPlayers<number>({ kind: 'backup', address, secret: settings.userdataSecret });
  const submission = await withPlayers<number>({
    kind: 'submit',
    address,
    players: await addPlayers(database, SUBMISSIONS),
  });
  const reminder = await measureReminders(database);
  await server.stop();
  // The comparison keeps numbers from being sorted as text. The report then reads the value at 99
  // percent of the length, which is index 990 of 1,000 times.
  times.sort((a, b) => a - b);
  return [
    ['a change from player to player', median(changes), 'a bare update and a bare message', bare],
    [
      `${GAMES} live games: 99 of 100 messages within`,
      times[Math.floor(times.length * 0.99)] ?? 0,
      'limit',
      100,
    ],
    ['  messages lost', lost + failed, 'limit', 0, ''],
    ['  players in live games that one process carries', (0.7 / busy) * GAMES * PLAYERS, '', 0, ''],
    [`${CLASS} answers to question ${QUESTIONS} at once`, answers, 'limit', place.DATABASE_URL ? 500 : 1000],
    ['a small request during a large backup', backup, 'limit', 250],
    ["handing in the day's challenge", submission, '', 0],
    ['a reminder', reminder, 'for 100,000 within two minutes', 1.2],
  ];
}

/** Returns the ms for each of many reminders that are due at the same time. */
async function measureReminders(database: Database): Promise<number> {
  const devices = fork(here('players.ts'));
  // The first answer is the service's address, which the reminders need as their target.
  // withPlayers can't be used, because it would end the service right after this answer.
  const service = await ask<string>(devices, { kind: 'wake', count: REMINDERS } satisfies Job);
  await addReminders(database, service, REMINDERS);
  const start = performance.now();
  await receive(devices);
  devices.removeAllListeners('exit').kill();
  // Sending overlaps, so this is the total shared among all reminders: 24 seconds for 20,000 give
  // 1.2 ms, the same pace as 100,000 in two minutes.
  return (performance.now() - start) / REMINDERS;
}

/** Returns the MB that idle connections take. */
async function measureConnections(kind: 'bare' | 'own'): Promise<number> {
  // The host can free memory before a reading only if gc is exposed. It sends its port and players
  // by itself once it has started, so the next line receives without asking.
  const server = fork(here('host.ts'), [kind, '1'], { execArgv: [...process.execArgv, '--expose-gc'] });
  const { port, players: all } = await receive<Host>(server);
  // The bare host has no players, so this list is empty and its connections send nothing. The
  // other host has one player, whose two messages every connection sends.
  const messages = all.flatMap(({ uid, token }) => [
    JSON.stringify({ hello: { token } }),
    JSON.stringify({ listen: 1, path: `Users/${uid}` }),
  ]);
  const players = fork(here('players.ts'));
  const connect = (count: number) =>
    ask(players, {
      kind: 'connect',
      url: `ws://localhost:${port}/api/socket`,
      count,
      messages,
    } satisfies Job);
  // The first connections also load code that all share, so they aren't measured.
  await connect(200);
  // The result is the difference between two readings, so what the host uses anyway cancels out.
  // The process with the connections must live until the second one, since its end would close
  // them.
  const before = await ask<Usage>(server, {});
  await connect(CONNECTIONS);
  const after = await ask<Usage>(server, {});
  for (const child of [players, server]) child.removeAllListeners('exit').kill();
  return (after.memory - before.memory) / 1e6;
}

/** ONLY=floods measures only this part. */
const wants = (part: string) => [undefined, '', part].includes(process.env.ONLY);
if (wants('embedded')) {
  // A new folder gives the embedded database an empty start, and it is removed after the report.
  const folder = mkdtempSync(`${tmpdir()}/orbisle-bench-`);
  report('server, embedded database', [await measureDatabase({ DATA_FOLDER: folder })]);
  rmSync(folder, { recursive: true });
}
if (wants('pg') && process.env.TEST_DATABASE_URL) {
  const { url, drop } = await createDatabase(process.env.TEST_DATABASE_URL);
  report('server, PostgreSQL with a million accounts', [await measureDatabase({ DATABASE_URL: url })]);
  await drop();
}
if (wants('floods')) report('server, floods beside honest players', [await measureFloods()]);
if (wants('connections')) {
  // The elements are awaited in order, so the second host starts only after the first has ended.
  const [own, bare] = [await measureConnections('own'), await measureConnections('bare')];
  report('server, connections', [
    [[`memory of ${CONNECTIONS} resting players`, own, 'the bare WebSocket library', bare, 'MB']],
  ]);
}
// Ends the process even if something still keeps the event loop alive.
process.exit();

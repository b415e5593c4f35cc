// Simulates the devices of players in a separate process. run.ts sends it jobs and gets the results.
import { createHash, randomBytes, randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import WebSocket from 'ws';
import { userPath } from '../../../shared/records/accounts';
import { liveGamePath, onlineRoundPath } from '../../../shared/records/online';
import { field, serverTime } from '../../../shared/rules/changes';
import { makeAnswer } from '../../../shared/testing/online';
import type { SocketClass } from '../../../src/platform/cloud/Connection';
import { createCloud } from '../../../src/platform/cloud/cloud';
import { memoryEntries } from '../../../src/platform/entries';

/**
 * The token is the plain one that a device sends. The sessions table gets only its hash, so a
 * token that is lost here can't be read back from the database.
 */
export interface Player {
  uid: string;
  token: string;
}

/** The jobs that run.ts can send. */
export type Job =
  | { kind: 'write' | 'read'; address: string; player: Player; count: number }
  | { kind: 'games'; address: string; games: { code: string; players: Player[] }[]; seconds: number }
  | { kind: 'submit'; address: string; players: Player[] }
  | { kind: 'class'; address: string; code: string; question: number; players: Player[] }
  | { kind: 'backup'; address: string; secret: string }
  | { kind: 'wake'; count: number }
  | { kind: 'answer'; url: string }
  | { kind: 'connect'; url: string; count: number; messages: string[] };

/**
 * The job with a single player, whose kind is either 'write' or 'read'. Both take the same fields,
 * so that the two processes agree on the document and on the number of changes.
 */
type Names = Extract<Job, { player: Player }>;

/** Ms since 1970, comparable between processes. */
export const timeOfDay = () => performance.timeOrigin + performance.now();

const SECOND = 1000;
/** Ms between two changes, as no player writes without a pause. */
export const PAUSE = 2;
export const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Gives each simulated device a cloud with a memory of its own. The stored user and the fixed
 * token stand for an earlier sign-in, so no password is needed. Writing a token does nothing, and
 * the device keeps the one it got.
 */
function openDevice(address: string, { uid, token }: Player) {
  const entries = memoryEntries();
  entries.setItem('cloud:user', JSON.stringify({ uid, email: null, isAnonymous: false }));
  const tokens = { read: async () => token, write: async () => {} };
  return createCloud({
    address: () => address,
    entries,
    tokens,
    Socket: WebSocket as unknown as SocketClass,
  });
}

/** Changes a player's name again and again, and returns when. */
async function writeNames({ address, player, count }: Names): Promise<number[]> {
  const { documents } = openDevice(address, player);
  const path = userPath(player.uid);
  const stop = documents.listen(path, () => {});
  // Waits until the other device listens.
  await sleep(5 * SECOND);
  // The index links both processes: times[7] here is when "change 7" was sent, and readNames
  // stores its arrival at the same index. The time is taken before the update starts, so the whole
  // way counts.
  const times: number[] = [];
  for (let at = 0; at < count; at++) {
    times.push(timeOfDay());
    await documents.update(path, { displayName: `change ${at}`, updated: serverTime });
    await sleep(PAUSE);
  }
  stop();
  return times;
}

/** Follows these names on another device, and returns when each arrived. */
async function readNames({ address, player, count }: Names): Promise<number[]> {
  const { documents } = openDevice(address, player);
  const times: number[] = [];
  await new Promise<void>((resolve) => {
    documents.listen(userPath(player.uid), (user) => {
      // "change 12" gives 12, while the first name "Ada" gives -1. That sets a property named -1,
      // which is no element of the array, so it is absent from the JSON that goes to the parent
      // process.
      const at = Number(/^change (\d+)$/.exec(user?.displayName ?? '')?.[1] ?? -1);
      times[at] = timeOfDay();
      // Only the last change ends the job. If an earlier one was never seen by itself, its place
      // stays a hole, which arrives in the parent as null.
      if (at === count - 1) resolve();
    });
  });
  return times;
}

/** Plays live games with a tick each second, in which each player answers every five seconds. */
async function playGames({ address, games, seconds }: Extract<Job, { kind: 'games' }>) {
  const times: number[] = [];
  let expected = 0;
  let failed = 0;
  const sent = new Map<string, number>();
  // Notes a write that has just been started. The time is set in the same turn, before a reply
  // from the network can be handled. In a game of four, each write adds three expected arrivals,
  // as the sender's own doesn't count. A failed write is counted instead of ending the job.
  const send = (key: string, others: number, write: Promise<void>) => {
    sent.set(key, performance.now());
    expected += others;
    write.catch(() => failed++);
  };
  const arrive = (key: string) => times.push(performance.now() - (sent.get(key) ?? Number.NaN));

  const tables = games.map(({ code, players }) => {
    const devices = players.map((player) => ({ ...openDevice(address, player), uid: player.uid }));
    for (const device of devices) {
      let timer: number | undefined;
      const answers: Record<string, number> = {};
      device.documents.listen(liveGamePath(code), (node) => {
        // The first device is the host that writes the ticks, so it measures none. The first value
        // that a device sees is only the state at the start. If a device gets tick 5 straight
        // after tick 3, tick 4 never arrives there and counts as lost.
        if (node?.currentTimer !== undefined && node.currentTimer !== timer && device !== devices[0]) {
          if (timer !== undefined) arrive(`${code} ${node.currentTimer}`);
          timer = node.currentTimer;
        }
        // Each change brings the whole node, so an answer counts only if its distance differs from
        // the last one seen. The distance is the second in which it was sent, which makes the key
        // match the one given to send.
        for (const [uid, { distance }] of Object.entries(node?.answers?.['1'] ?? {})) {
          if (answers[uid] !== undefined && answers[uid] !== distance && uid !== device.uid)
            arrive(`${code} ${uid} ${distance}`);
          answers[uid] = distance;
        }
      });
    }
    return { code, devices };
  });
  // Lets all devices receive the state at the start. A tick that came before it would be taken for
  // that state and not be measured.
  await sleep(5 * SECOND);

  const ticks = tables.map(async ({ code, devices }) => {
    // Spreads the games over a second, so that their ticks don't all come at the same moment.
    await sleep(Math.random() * SECOND);
    for (let second = 1; second <= seconds; second++) {
      const started = performance.now();
      const others = devices.length - 1;
      const [host] = devices;
      send(`${code} ${second}`, others, host.documents.update(liveGamePath(code), { currentTimer: second }));
      // Player 2 of a game answers in seconds 2, 7 and 12, and player 0 in seconds 5, 10 and 15.
      // With four players, nobody answers in seconds 4, 9 and 14.
      for (const [at, { uid, documents }] of devices.entries())
        if (second % 5 === at)
          send(
            `${code} ${uid} ${second}`,
            others,
            documents.update(liveGamePath(code), { [field('answers', '1', uid, 'distance')]: second }),
          );
      // The writes aren't awaited, so a slow server doesn't slow down the ticks. Only the rest of
      // the second is slept, and a negative rest ends at once.
      await sleep(SECOND - (performance.now() - started));
    }
  });
  await Promise.all(ticks);
  // Whatever hasn't arrived after these three seconds counts as lost.
  await sleep(3 * SECOND);
  return { times, lost: expected - times.length, failed };
}

/** Submits each player's result of the day's challenge, twenty at a time. Returns the ms for each. */
async function submitDay({ address, players }: Extract<Job, { kind: 'submit' }>): Promise<number> {
  // The day in UTC, which may differ from the local one around midnight.
  const date = new Date().toISOString().slice(0, 10);
  const taps = Array.from({ length: 5 }, (_, idx) => ({
    ...{ idx, lat: 10 * idx, lon: 20, msSinceQuestionStart: 4000, msToCommit: 4000 },
    kind: 'committed' as const,
  }));
  // A copy, since the workers empty it and the number of players is still needed for the result.
  // Taking a player involves no await, so no two workers get the same one.
  const waiting = [...players];
  const start = performance.now();
  const submitNext = async () => {
    for (let player = waiting.pop(); player; player = waiting.pop())
      await openDevice(address, player).call('submitDaily', {
        ...{ date, taps },
        clientMeta: { buildFlavor: 'bench', version: '1' },
      });
  };
  await Promise.all(Array.from({ length: 20 }, submitNext));
  // This is the time per result at full load, not the wait of one player: 2,000 results in 10
  // seconds give 5 ms, although each of the twenty workers needed about 100 ms for one.
  return (performance.now() - start) / players.length;
}

/** Lets all players of a game answer at once. Returns the ms until the last answer is confirmed. */
async function answerAtOnce({ address, code, question, players }: Extract<Job, { kind: 'class' }>) {
  const devices = players.map((player) => ({ ...openDevice(address, player), uid: player.uid }));
  const open = (device: (typeof devices)[number]) =>
    new Promise((resolve) => device.documents.listen(onlineRoundPath(code, 'current'), resolve));
  // The clock starts only when each device has received the round once. Later changes call resolve
  // again, which has no effect.
  await Promise.all(devices.map(open));
  const start = performance.now();
  const answer = ({ call, uid }: (typeof devices)[number]) =>
    call('send_answer', {
      gameId: code,
      gameTaskId: String(question),
      answer: makeAnswer({ userId: uid }),
    });
  await Promise.all(devices.map(answer));
  return performance.now() - start;
}

/** Uploads 20,000 places, as a device does. Returns the longest ms of a small request meanwhile. */
async function uploadMuch({ address, secret }: Extract<Job, { kind: 'backup' }>): Promise<number> {
  const [username, password] = [randomUUID(), randomBytes(16).toString('hex')];
  const record = { userId: 'me', lastSource: 'local', combinedRepetitions: 3, lastPlayedTimestamp: 1.8e12 };
  const upload = async (userdata: object, lastUpdate: number): Promise<number> => {
    // The hash covers the JSON of the data followed by the name, the password and the secret, in
    // this order. lastUpdate isn't part of it.
    const signed = JSON.stringify(userdata) + username + password + secret;
    const hash = createHash('md5').update(signed).digest('hex');
    const body = JSON.stringify({ userdata, lastUpdate, username, password, hash });
    const response = await fetch(`${address}/sync`, { method: 'POST', body });
    if (!response.ok) throw new Error(`The backup was refused: ${response.status}`);
    return (await response.json()).lastUpdate;
  };
  let isStored = false;
  const storeAll = async () => {
    let lastUpdate = await upload({}, 0);
    // Each upload sends the lastUpdate from the reply to the one before, so they run in sequence.
    // New random ids make 20 times 1,000 different places.
    for (let times = 0; times < 20; times++) {
      const places = Array.from({ length: 1000 }, () => [
        randomUUID(),
        { ...record, totalDistance: Math.random() },
      ]);
      lastUpdate = await upload({ me: { locations: Object.fromEntries(places) } }, lastUpdate);
    }
    isStored = true;
  };
  // Not awaited here, so that the loop below can send its small requests during the uploads.
  const storing = storeAll();
  let longest = 0;
  while (!isStored) {
    const start = performance.now();
    // A failed upload rejects the race and ends the job, where otherwise isStored would stay false
    // and the loop would go on. The pause runs beside the request, so a round normally takes at
    // least about 2 ms.
    await Promise.race([
      storing,
      Promise.all([fetch(`${address}/health`).then((response) => response.text()), sleep(PAUSE)]),
    ]);
    longest = Math.max(longest, performance.now() - start);
  }
  return longest;
}

/**
 * Starts a push service that takes 50 ms for a reply. Returns its address, and sends a message after `count` notices.
 */
async function wakeDevices({ count }: Extract<Job, { kind: 'wake' }>): Promise<string> {
  // The process answers this job twice: first with the address, then with 'all' once the last
  // expected notice has its reply. Further notices make the number negative and send nothing.
  let left = count;
  const service = createServer((request, response) => {
    request.resume();
    setTimeout(() => {
      response.writeHead(201).end();
      if (--left === 0) process.send?.('all');
    }, 50);
  }).listen(0);
  await once(service, 'listening');
  return `http://127.0.0.1:${(service.address() as AddressInfo).port}/`;
}

/** Answers each message with the time at which it arrived. */
async function answerMessages({ url }: Extract<Job, { kind: 'answer' }>): Promise<null> {
  const socket = new WebSocket(url, { perMessageDeflate: false });
  socket.on('message', (data) => {
    // The value isn't used, but parsing it makes reading the message part of the measured time.
    JSON.parse(String(data));
    socket.send(String(timeOfDay()));
  });
  await once(socket, 'close');
  return null;
}

/** Opens connections that send their first messages and then stay idle. */
async function connect({ url, count, messages }: Extract<Job, { kind: 'connect' }>): Promise<number> {
  // Each connection has an address of its own, as those of players do.
  let last = 0;
  const open = () =>
    new Promise<void>((resolve, reject) => {
      // The increment comes first, and both parts use the new number: connection 300 gets
      // 10.0.1.44. Two parts of 8 bits are enough for 65,535 connections. Each job starts again at
      // 10.0.0.1.
      const headers = { 'X-Forwarded-For': `10.0.${++last >> 8}.${last & 255}` };
      const socket = new WebSocket(url, { perMessageDeflate: false, headers });
      let answers = 0;
      socket.on('error', reject);
      socket.on('open', () => {
        if (messages.length === 0) resolve();
        else socket.send(messages[0] ?? '');
      });
      socket.on('message', (data) => {
        // The first message must be answered with a welcome before the others go out. The
        // connection is ready when each of those has its "listen" reply, so messages must be empty
        // or hold at least two.
        if (String(data).includes('welcome')) for (const message of messages.slice(1)) socket.send(message);
        if (String(data).includes('"listen"') && ++answers === messages.length - 1) resolve();
      });
    });
  // Opens 200 at a time and waits for them, so 10,000 take 50 batches. A count should be a
  // multiple of 200, as a last batch is also a full one.
  for (let done = 0; done < count; done += 200) await Promise.all(Array.from({ length: 200 }, open));
  return count;
}

// An error in a job becomes an unhandled rejection, which by default ends the process. The parent
// notices the exit and stops waiting.
process.on('message', async (job: Job) => {
  if ('player' in job) process.send?.(await (job.kind === 'write' ? writeNames : readNames)(job));
  else if (job.kind === 'games') process.send?.(await playGames(job));
  else if (job.kind === 'submit') process.send?.(await submitDay(job));
  else if (job.kind === 'class') process.send?.(await answerAtOnce(job));
  else if (job.kind === 'backup') process.send?.(await uploadMuch(job));
  else if (job.kind === 'wake') process.send?.(await wakeDevices(job));
  else if (job.kind === 'answer') process.send?.(await answerMessages(job));
  else process.send?.(await connect(job));
});

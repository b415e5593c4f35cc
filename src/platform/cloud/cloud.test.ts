/*
 * Checks how the cloud copes with server answers that come late, twice over or not at all. The
 * tests create a cloud on a fake socket, let it open, welcome it and then hand it messages one by
 * one, so the test alone decides their order. Calls outside the socket go to a stubbed `fetch`,
 * and waiting is done with fake timers. Socket, stubs and timers are shared by the tests, so each
 * one puts back what it has replaced.
 */
import { userPath } from '@shared/records/accounts';
import { onlineGamePath } from '@shared/records/online';
import { increment } from '@shared/rules/changes';
import { expect, test, vi } from 'vitest';
import { onConnectivityChange } from '../connectivity';
import { memoryEntries } from '../entries';
import type { SocketClass } from './Connection';
import { createCloud } from './cloud';

// Tests what depends on the order of the server's answers. Everything else is tested with a real server.

const ADA = { uid: 'ada', email: 'ada@example.org', isAnonymous: false };

/** A connection on which the test plays the server. */
class Line {
  /**
   * The newest connection. Read it only after the cloud under test has opened one, and keep it in
   * a variable when a reconnect may replace it.
   */
  static last: Line;
  readonly sent: { write?: string }[] = [];
  readonly close = vi.fn();
  onopen = async () => {};
  onmessage = (_event: { data: string }) => {};
  onclose = () => {};

  constructor() {
    Line.last = this;
  }
  send(text: string): void {
    this.sent.push(JSON.parse(text));
  }
  receive(message: object): void {
    // Messages travel in a JSON array, so a single one is wrapped in an array of one.
    this.onmessage({ data: JSON.stringify([message]) });
  }
}

function openSignedIn(readToken: () => Promise<string | null>) {
  const entries = memoryEntries();
  // The account must be stored before the cloud is created: that makes the player signed in
  // without any call to `fetch`.
  entries.setItem('cloud:user', JSON.stringify(ADA));
  const tokens = { read: readToken, write: async () => {} };
  return createCloud({
    address: () => 'http://server/api',
    entries,
    tokens,
    Socket: Line as unknown as SocketClass,
  });
}

test('the line closes when the last listener goes between the answer to a write and its news', async () => {
  const { documents } = openSignedIn(async () => 'proof');
  const stop = documents.listen(userPath(ADA.uid), () => {});
  const line = Line.last;
  await line.onopen();
  line.receive({ welcome: { now: 0 } });
  const stored = documents.update(userPath(ADA.uid), { displayName: 'Ada L.' });
  // Answers the write by its own id and announces version 2, but the document with that version
  // never follows. The line has to stay open for it as long as somebody listens.
  line.receive({ write: line.sent.at(-1)?.write, versions: { [userPath(ADA.uid)]: 2 } });
  await stored;
  expect(line.close).not.toHaveBeenCalled();
  stop();
  expect(line.close).toHaveBeenCalled();
});

test('an own change counts once while another document of the same write is still on its way', async () => {
  const { documents } = openSignedIn(async () => 'proof');
  const [game, user] = [onlineGamePath('AAAAA'), userPath(ADA.uid)];
  const rounds: (number | undefined)[] = [];
  const stops = [
    documents.listen(game, (data) => rounds.push(data?.numRounds)),
    documents.listen(user, () => {}),
  ];
  const line = Line.last;
  await line.onopen();
  line.receive({ welcome: { now: 0 } });
  // Listens are numbered in the order of the calls above: 1 is the game, 2 the user.
  for (const listen of [1, 2]) line.receive({ listen, version: 1, data: { numRounds: 1 } });
  const stored = documents.write((batch) =>
    batch.update(game, { numRounds: increment(1) }).update(user, { displayName: 'Ada L.' }),
  );
  // Both documents are now at version 2, but only the game's news comes below. The write is thus
  // still half open when the game arrives.
  line.receive({ write: line.sent.at(-1)?.write, versions: { [game]: 2, [user]: 2 } });
  await stored;
  line.receive({ listen: 1, version: 2, data: { numRounds: 2 } });
  // The first 1 is the server's, the 2 is the own increment on top of it. If the increment were
  // added again to the server's 2, a 3 would follow.
  expect(rounds).toEqual([1, 2]);
  for (const stop of stops) stop();
});

test('a change that still waits when the player signs out is never sent as somebody else', async () => {
  vi.stubGlobal('fetch', async () => Response.json({}));
  const { auth, documents } = openSignedIn(async () => 'proof');
  const refused = vi.fn();
  // The socket is never opened here, so the change is still waiting at the sign-out.
  documents.update(userPath(ADA.uid), { displayName: 'Ada L.' }).catch(({ code }) => refused(code));
  await auth.signOut();
  expect(refused).toHaveBeenCalledWith('unauthenticated');
  vi.unstubAllGlobals();
});

test('a write that a dead line has swallowed goes over the next one, and the player is told meanwhile', async () => {
  vi.useFakeTimers();
  const isReached: unknown[] = [];
  const stop = onConnectivityChange(({ isInternetReachable }) => isReached.push(isInternetReachable));
  const { documents } = openSignedIn(async () => 'proof');
  const stored = documents.update(userPath(ADA.uid), { displayName: 'Ada L.' });
  // Opens a line, welcomes it and gives the id of the write sent over it, so that the ids on both
  // lines can be compared.
  const answer = async (line: Line) => {
    await line.onopen();
    line.receive({ welcome: { now: 0 } });
    return line.sent.find(({ write }) => write)?.write;
  };
  const dead = Line.last;
  const id = await answer(dead);
  await vi.advanceTimersByTimeAsync(1000);
  // The one `true` is the reading given on subscribing. After 1 s of silence nothing is reported
  // yet; after 6 s in all there is a new line and a `false`.
  expect(isReached).toEqual([true]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(Line.last).not.toBe(dead);
  expect(isReached).toEqual([true, false]);
  // The same id shows that the old write is repeated, not a second one made.
  expect(await answer(Line.last)).toBe(id);
  expect(isReached).toEqual([true, false, true]);
  Line.last.receive({ write: id, versions: {} });
  await stored;
  stop();
  vi.useRealTimers();
});

test('a slow line is good again with the next word, and one that breaks again and again is not', async () => {
  vi.useFakeTimers();
  let isReached: unknown;
  const stops = [onConnectivityChange((reading) => (isReached = reading.isInternetReachable))];
  const { documents } = openSignedIn(async () => 'proof');
  stops.push(documents.listen(userPath(ADA.uid), () => {}));
  const slow = Line.last;
  await slow.onopen();
  slow.receive({ welcome: { now: 0 } });
  documents.checkConnection();
  await vi.advanceTimersByTimeAsync(2500);
  expect(isReached).toBe(false);
  slow.receive({ pong: true });
  // The late pong arrives on the same line, so slowness alone must not have replaced it.
  expect([isReached, Line.last]).toEqual([true, slow]);

  // No line is opened or welcomed between these breaks, so nothing resets the bad impression.
  for (let tries = 0; tries < 5; tries++) {
    Line.last.onclose();
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(isReached).toBe(false);
  for (const stop of stops) stop();
  vi.useRealTimers();
});

test('a missing proof of the last sign-in signs nobody out who has come since', async () => {
  // Replaced once the token is read; calling it then ends that read with null.
  let findNone = (_token: null) => {};
  const { auth } = openSignedIn(
    () =>
      new Promise((resolve) => {
        findNone = resolve;
      }),
  );
  const bo = { uid: 'bo', email: 'bo@example.org', isAnonymous: false };
  vi.stubGlobal('fetch', async () => Response.json({ user: bo, token: 'new' }));
  await auth.signIn(bo.email, 'password');
  findNone(null);
  // A timer runs after the waiting promise callbacks, so the late null has had its effect before
  // the check.
  await new Promise((resolve) => setTimeout(resolve));
  expect(auth.currentUser?.uid).toBe('bo');
  vi.unstubAllGlobals();
});

test('a sign-in that comes after the player has signed out again, or in as somebody else, is dropped', async () => {
  const { auth } = createCloud({
    address: () => 'http://server/api',
    Socket: Line as unknown as SocketClass,
  });
  // Keeps one open reply per email. The second sign-in as ada replaces the first one's entry.
  const replies = new Map<string, () => void>();
  const ended: string[] = [];
  vi.stubGlobal(
    'fetch',
    async (address: string, { body, headers }: { body: string; headers: HeadersInit }) => {
      if (address.endsWith('signOut')) {
        ended.push(new Headers(headers).get('Authorization') ?? '');
        return Response.json({});
      }
      const { email } = JSON.parse(body);
      await new Promise<void>((resolve) => replies.set(email, resolve));
      return Response.json({ user: { uid: email, email, isAnonymous: false }, token: email });
    },
  );
  // Turns a failure into its code at once, so a cancelled sign-in can be awaited like a value.
  const [ada, bo] = ['ada', 'bo'].map((email) => auth.signIn(email, 'password').catch(({ code }) => code));
  // Bo is answered first although ada asked first, so ada's reply comes too late.
  replies.get('bo')?.();
  await bo;
  replies.get('ada')?.();
  expect(await ada).toBe('cancelled');
  expect(auth.currentUser?.uid).toBe('bo');

  const again = auth.signIn('ada', 'password').catch(({ code }) => code);
  await auth.signOut();
  replies.get('ada')?.();
  expect(await again).toBe('cancelled');
  expect(auth.currentUser).toBeNull();
  // Tokens equal the emails. The first is ada's late session, the second bo's sign-out, the third
  // ada's session that arrived after it: dropped sessions are ended on the server too.
  expect(ended).toEqual(['Bearer ada', 'Bearer bo', 'Bearer ada']);
  vi.unstubAllGlobals();
});

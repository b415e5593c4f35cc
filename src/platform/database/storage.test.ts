// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { deleteDB } from 'idb';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { makeLocks } from '../testing/locks';
import {
  type Database,
  dataClass,
  date,
  floats,
  indexedDb,
  int,
  link,
  links,
  type Options,
  openDatabase,
  renameDatabase,
  type Storage,
  text,
  texts,
} from './index';

/**
 * `friend` and `rivals` name their target class as a string, so a record can link to others of its
 * own class. A record that leaves out fields gets defaults, such as 0 for `points`, null for
 * `born` and an empty list for `tags`.
 */
class Player extends dataClass({
  name: 'Player',
  primaryKey: 'uuid',
  fields: {
    uuid: text(),
    points: int(),
    born: date(),
    tags: texts(),
    path: floats(),
    friend: link<Player>('Player'),
    rivals: links<Player>('Player'),
  },
}) {}

/**
 * `storage` stands after the spread, so an option that is present but undefined still leads to the
 * browser's database. `indexedDb` isn't called when a test brings its own storage.
 */
const open = async (options: Partial<Options> = {}, name = 'UserData') =>
  openDatabase({
    classes: [Player],
    ...options,
    storage: options.storage ?? (await indexedDb(name)),
  });
/**
 * With 'update' a uuid that exists already changes that record and keeps the fields that `values`
 * doesn't name. The call may also stand inside another `db.write`.
 */
const add = (db: Database, uuid: string, values: Partial<Player> = {}) =>
  db.write(() => db.create(Player, { uuid, ...values }, 'update'));
const ids = (db: Database) => db.all(Player).items.map((player) => player.uuid);

/** The entries in the browser's database. */
async function stored(name = 'UserData'): Promise<Map<string, unknown>> {
  // This opens a storage of its own, so the result is what was really written and not what the
  // tested database holds in memory.
  const storage = await indexedDb(name);
  const entries = await storage.load();
  await storage.close();
  return entries;
}

beforeEach(() => {
  vi.unstubAllGlobals();
  // A new factory has no databases, so each test can use the name "UserData" again without finding
  // records of the test before.
  vi.stubGlobal('indexedDB', new IDBFactory());
});

describe('a restart', () => {
  test('finds everything as it was', async () => {
    const db = await open();
    const many = Array.from({ length: 700 }, (_, number) => `p${number}`);
    db.write(() => {
      for (const uuid of many) add(db, uuid);
      const values = { born: new Date(5), tags: ['x', 'y'], path: Float32Array.of(1.5, 2), points: 3 };
      // The link leads from p3 to p699, a record that is stored many blocks later. Reading must
      // therefore be able to link to records that come after the one with the link.
      add(db, 'p3', { ...values, friend: db.find(Player, 'p699'), rivals: [...db.all(Player)].slice(0, 2) });
    });
    // A block holds 32 records. Removing the places 32 to 69 empties the second block completely
    // and takes the first six records of the third, so the restart has to cope with a gap in the
    // places.
    db.write(() => db.delete([...db.all(Player)].slice(32, 70)));
    const before = JSON.stringify(db.all(Player).items);
    await db.close();

    const again = await open();
    expect(JSON.stringify(again.all(Player).items)).toBe(before);
    // Equal JSON wouldn't show whether the link leads to a copy. `toBe` demands the very same
    // object that `find` gives.
    expect(again.find(Player, 'p3')?.friend).toBe(again.find(Player, 'p699'));
    add(again, 'new');
    // `insert` continues after the highest place it has seen, here 699, and doesn't fill the gap.
    // Otherwise a new record would appear in the middle of the list.
    expect(ids(again).at(-1)).toBe('new');
    expect(() => add(db, 'late')).toThrow('closed');
    await again.close();
  });

  test('reads what an older schema wrote', async () => {
    // The field `gone` comes first here and doesn't exist in `Player`, so the columns of the two
    // schemas have different numbers. Values have to be matched by field name, not by position.
    class Older extends dataClass({
      name: 'Player',
      primaryKey: 'uuid',
      fields: { gone: text('x'), uuid: text(), points: int() },
    }) {}
    const older = await openDatabase({ classes: [Older], storage: await indexedDb('UserData') });
    older.write(() => older.create(Older, { uuid: 'a', points: 5 }));
    await older.close();
    const db = await open();
    expect(db.find(Player, 'a')?.toJSON()).toMatchObject({ points: 5, born: null, tags: [] });
    await db.close();
  });

  test('reads what a newer schema wrote, and what only that knows stays', async () => {
    class Newer extends dataClass({
      name: 'Player',
      primaryKey: 'uuid',
      fields: { uuid: text(), points: int(), league: text('none') },
    }) {}
    const openNewer = async () => openDatabase({ classes: [Newer], storage: await indexedDb('UserData') });
    const newer = await openNewer();
    newer.write(() => newer.create(Newer, { uuid: 'a', league: 'gold' }, 'update'));
    await newer.close();

    const db = await open();
    // Changing "a" writes its block again, through a schema that doesn't know `league`. The value
    // "gold" survives only if unknown columns are carried along. "b" is created without one and
    // later gets the default "none".
    add(db, 'a', { points: 5 });
    add(db, 'b');
    await db.close();
    const again = await openNewer();
    expect(again.all(Newer).items.map(({ uuid, points, league }) => [uuid, points, league])).toEqual([
      ['a', 5, 'gold'],
      ['b', 0, 'none'],
    ]);
    await again.close();
  });
});

test('goes on without a word when the browser has closed the connection in the background', async () => {
  const onError = vi.fn();
  const db = await open({ onError });
  await db.flush();
  // Only the first call fails. As `onError` must stay silent, the repetition has to happen below
  // `Saver`, whose loop would report the error before trying again.
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(() => {
    throw new DOMException('', 'InvalidStateError');
  });
  add(db, 'a');
  await db.close();
  expect(onError).not.toHaveBeenCalled();
  expect((await stored()).get('Player/0')).toMatchObject({ values: { uuid: ['a'] } });
});

test.each([
  ['gives its last answers to one that takes the data over', 1000, ['a', 'last']],
  // It may have been frozen, and the other one is already writing.
  ['writes nothing more once another one has waited in vain', -1000, ['a']],
])('a window %s', async (_, patience, players) => {
  // The locks are new for each case, so no ownership is left over from the case before.
  vi.stubGlobal('navigator', { locks: makeLocks() });
  const onLost = vi.fn();
  const db = await open({ storage: await indexedDb('UserData', { onLost }) });
  add(db, 'a');
  await db.flush();
  // The failing `put` keeps "last" in the list of unsaved changes. Once it is restored, what
  // happens to "last" depends on the time in the message alone.
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  add(db, 'last');
  await expect(db.flush()).rejects.toThrow();
  put.mockRestore();
  const other = new BroadcastChannel('UserData');
  // The message carries the time until which the other window waits. At 1000 ms ahead there is
  // still time for a last save, at 1000 ms ago there is none.
  other.postMessage(Date.now() + patience);
  await expect.poll(() => onLost.mock.calls.length).toBe(1);
  other.close();
  // In the second case "last" is still unsaved, so this flush tries to write it and is refused
  // with "takenOver". The error is expected; what counts is that the stored entry stays as it was.
  await db.flush().catch(() => {});
  expect((await stored()).get('Player/0')).toMatchObject({ values: { uuid: players } });
});

test('a window that was frozen stores nothing before it learns that another one has taken the data over', async () => {
  vi.stubGlobal('navigator', { locks: makeLocks() });
  const onLost = vi.fn();
  const db = await open({ storage: await indexedDb('UserData', { onLost }) });
  add(db, 'a');
  await db.flush();
  // The next change doesn't wait for another save.
  await new Promise((resolve) => setTimeout(resolve, 50));
  const other = new BroadcastChannel('UserData');
  // The message is sent but not yet delivered when the next two lines run. The event makes the
  // storage hold back saves for 100 ms, and within that time the message arrives and ends the
  // ownership. Without the wait "late" would be written over the other window's data.
  other.postMessage(Date.now() - 1000);
  document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  add(db, 'late');
  await expect.poll(() => onLost.mock.calls.length).toBe(1);
  other.close();
  await db.flush().catch(() => {});
  expect((await stored()).get('Player/0')).toMatchObject({ values: { uuid: ['a'] } });
});

test('what waits for a window to wake up is stored at once, and in order, when the player leaves again', async () => {
  const db = await open();
  await db.flush();
  const show = (visibilityState: string) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibilityState as DocumentVisibilityState);
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  };
  show('visible');
  add(db, 'a', { points: 1 });
  // This lets the first save begin, so that it already waits in the storage when the points change
  // to 2. Without it both changes would go into one save and the order wouldn't matter.
  await Promise.resolve().then(() => {});
  add(db, 'a', { points: 2 });
  show('hidden');
  // 50 ms is less than the 100 ms that a waking window waits, so the data can be there only if
  // leaving has ended the wait early.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect((await stored()).get('Player/0')).toMatchObject({ values: { points: [2] } });
  vi.restoreAllMocks();
  await db.close();
});

test('stores everything anew when the browser was told to clear its data', async () => {
  const db = await open();
  for (let number = 0; number < 40; number++) add(db, `p${number}`);
  await db.flush();
  await deleteDB('UserData');
  // This touches only the block "Player/0". The database is new after the deletion, so `writeAll`
  // takes `whole()` instead of the changed entries, and "Player/1" with p32 to p39 is stored again
  // as well.
  add(db, 'p0', { points: 1 });
  await db.close();
  const entries = await stored();
  expect([...entries.keys()]).toEqual(['Player/0', 'Player/1']);
});

test('keeps damaged entries aside and reads the others', async () => {
  const db = await open();
  db.write(() => {
    for (let number = 0; number < 96; number++) add(db, `p${number}`, { points: 1 });
  });
  await db.close();
  const storage = await indexedDb('UserData');
  const block = (await storage.load()).get('Player/1');
  const damaged = JSON.parse(JSON.stringify(block));
  // "Player/1" holds p32 to p63. Without a key p32 can't be read, while p33 only loses its points
  // and gets 0. "Player/2" is lost with all its 32 records, which leaves 96 - 1 - 32 = 63.
  damaged.values.uuid[0] = null;
  damaged.values.points[1] = 'many';
  await storage.save(
    new Map([
      ['Player/1', damaged],
      ['Player/2', 'nonsense'],
    ]),
  );
  await storage.close();

  const onError = vi.fn();
  const again = await open({ onError });
  expect(onError).toHaveBeenCalledWith(expect.objectContaining({ reason: 'damaged' }));
  expect(ids(again)).toHaveLength(63);
  expect(again.find(Player, 'p33')?.points).toBe(0);
  add(again, 'new');
  await again.close();
  await (await open({ onError })).close();
  // The first opening reported both damaged entries in one call. The second finds nothing to
  // report, because the damaged entries were set aside and no longer stand under their old names.
  expect(onError).toHaveBeenCalledTimes(1);

  // A second damage doesn't replace the copy of the first one.
  const later = await indexedDb('UserData');
  await later.save(new Map([['Player/2', 'more nonsense']]));
  await later.close();
  await (await open()).close();
  const entries = await stored();
  const copies = ['damaged 1/Player/1', 'damaged 1/Player/2', 'damaged 2/Player/2'];
  expect(copies.map((name) => entries.get(name))).toEqual([damaged, 'nonsense', 'more nonsense']);
});

test('a database gets names that are free', async () => {
  for (const uuid of ['first', 'second']) {
    const db = await open();
    // The second round starts empty because renaming deletes the old database. Its target name is
    // then taken by the first round, so the copy gets the number 2.
    expect(ids(db)).toEqual([]);
    add(db, uuid);
    await db.close();
    await renameDatabase('UserData', 'UserData 2024-05-06');
  }
  for (const [name, uuid] of Object.entries({
    'UserData 2024-05-06': 'first',
    'UserData 2024-05-06 2': 'second',
  })) {
    const db = await open({}, name);
    expect(ids(db)).toEqual([uuid]);
    await db.close();
  }
});

describe('saving', () => {
  /** A storage whose saves finish when the test wants it. */
  function slowStorage(stored = new Map<string, unknown>()) {
    // Each call of `save` is kept here in order and stays open until the test calls its `end`,
    // with an error to make it fail.
    const saves: { entries: ReadonlyMap<string, unknown>; end(error?: unknown): void }[] = [];
    const storage: Storage = {
      load: async () => stored,
      save: (entries) =>
        new Promise((resolve, reject) => {
          saves.push({ entries, end: (error) => (error ? reject(error) : resolve()) });
        }),
      beforeLost: () => {},
      close: async () => {},
    };
    return { storage, saves };
  }
  // Advancing by 0 ms lets waiting promises go on, but doesn't reach the retry after 1000 ms.
  const turn = () => vi.advanceTimersByTimeAsync(0);

  beforeEach(() => {
    // Only `setTimeout` is replaced, which the pause between two attempts uses. Vitest calls the
    // returned function after each test.
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    return () => vi.useRealTimers();
  });

  test('stores the writes of a turn together and one save after the other', async () => {
    const { storage, saves } = slowStorage();
    const db = await open({ storage });
    for (let points = 0; points < 300; points++) add(db, `p${points % 3}`, { points });
    await turn();
    add(db, 'later');
    await turn();
    // The 300 writes go to three records in one block, hence one entry. "later" arrives while the
    // first save is open, so `run` returns at once, and the running loop picks the change up after
    // `end`.
    expect(saves.map((save) => save.entries.size)).toEqual([1]);
    saves[0].end();
    await turn();
    expect(saves).toHaveLength(2);
  });

  // Phones end an app in the background without a further event.
  test.each(['pagehide', 'visibilitychange'])('does not wait for the save before at %s', async (event) => {
    const { storage, saves } = slowStorage();
    const db = await open({ storage });
    add(db, 'a');
    await turn();
    expect(saves).toHaveLength(1);
    // `Saver` listens on the window, so the event has to bubble up from the document. `flush`
    // doesn't look at `isRunning` and starts a second save, which contains "a" again because the
    // first may never finish.
    document.dispatchEvent(new Event(event, { bubbles: true }));
    await turn();
    expect(saves).toHaveLength(2);
    expect(saves[1].entries.get('Player/0')).toMatchObject({ values: { uuid: ['a'] } });
  });

  test('ends with the database, also where it failed', async () => {
    const storage = await indexedDb('UserData');
    const db = await open({ storage });
    await db.flush();
    const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
      throw new DOMException('', 'QuotaExceededError');
    });
    add(db, 'a');
    await expect(db.close()).rejects.toThrow();
    put.mockRestore();
    // Five retry periods pass with a working `put`. The loop of `run` makes one more attempt, gets
    // "takenOver" from the closed storage and ends, so "a" must not appear.
    await vi.advanceTimersByTimeAsync(5000);
    expect([...(await storage.load()).keys()]).toEqual([]);
  });

  test('tries again each second on a full disk, and tells once', async () => {
    const { storage, saves } = slowStorage();
    const onError = vi.fn();
    const db = await open({ storage, onError });
    add(db, 'a', { points: 1 });
    await turn();
    const full = new DOMException('', 'QuotaExceededError');
    saves[0].end(full);
    await turn();
    // This change comes during the pause. The next attempt reads the content anew, so it stores 2
    // points and not the 1 that failed.
    add(db, 'a', { points: 2 });
    await vi.advanceTimersByTimeAsync(1000);
    saves[1].end(full);
    await vi.advanceTimersByTimeAsync(1000);
    expect(onError.mock.calls).toEqual([[full]]);
    expect(saves).toHaveLength(3);
    expect(saves[2].entries.get('Player/0')).toMatchObject({ values: { points: [2] } });

    // The third save is still open, and `flush` starts a fourth beside it. Its error goes to the
    // caller and isn't left to `onError`.
    const flushed = db.flush();
    await turn();
    saves[3].end(full);
    await expect(flushed).rejects.toBe(full);
  });
});

import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

beforeEach(() => void vi.resetModules());
afterEach(() => vi.unstubAllGlobals());

/** A browser storage with space for `room` entries. */
function storageFor(room: number, ...entries: [string, string][]) {
  const texts = new Map(entries);
  return {
    texts,
    get length() {
      return texts.size;
    },
    getItem: (key: string) => texts.get(key) ?? null,
    removeItem: (key: string) => void texts.delete(key),
    setItem(key: string, text: string) {
      if (!texts.has(key) && texts.size >= room) throw new Error('QuotaExceededError');
      texts.set(key, text);
    },
  };
}

const load = () => import('./keyValueStore');
const open = async () => (await load()).keyValueStore;

test('entries are kept in the browser under their own names', async () => {
  const storage = storageFor(10);
  vi.stubGlobal('localStorage', storage);
  const store = await open();
  await store.write('A', '1');
  await store.write('B', '2');
  await store.remove('B');
  expect([...storage.texts]).toEqual([['A', '1']]);
  expect(await store.readMany(['A', 'B'])).toEqual({ A: '1' });
});

test('memory stands in where the browser blocks storage', async () => {
  vi.stubGlobal('localStorage', storageFor(0));
  const store = await open();
  await store.write('A', '1');
  expect(await store.read('A')).toBe('1');
});

test('a full storage is still read, and says that it cannot write', async () => {
  vi.stubGlobal('localStorage', storageFor(1, ['A', '1']));
  const store = await open();
  expect(await store.read('A')).toBe('1');
  await expect(store.write('B', '2')).rejects.toThrow('QuotaExceededError');
});

describe('progress', () => {
  const records = new Map<string, { text: string; takenOver: string | null }>();
  const storage = storageFor(10);
  beforeEach(() => {
    records.clear();
    storage.texts.clear();
    vi.stubGlobal('localStorage', storage);
  });

  /** Starts the app, with the player's progress open. */
  async function start() {
    vi.resetModules();
    const { keepProgressIn, progressStore } = await load();
    keepProgressIn({
      find: (key) => records.get(key) ?? null,
      save: (key, text, takenOver?: string) =>
        void records.set(key, { text, takenOver: takenOver ?? records.get(key)?.takenOver ?? null }),
    });
    return progressStore;
  }

  /** Restores the entries of an earlier moment, as after a crash of the browser. */
  function kill(before: Iterable<[string, string]>) {
    storage.texts.clear();
    for (const [key, text] of before) storage.texts.set(key, text);
  }

  test('outlives the browser, from the first change on', async () => {
    storage.texts.set('BEST', '3');
    const before = [...storage.texts];
    const first = await start();
    expect(await first.read('BEST')).toBe('3');
    await first.write('BEST', '4');
    await first.write('RUNS', '[4]');
    kill(before);

    const second = await start();
    expect(await second.readMany(['BEST', 'RUNS'])).toEqual({ BEST: '4', RUNS: '[4]' });
    await second.write('BEST', '5');
    const later = [...storage.texts];
    await second.write('BEST', '6');
    await second.remove('RUNS');
    kill(later);
    expect(await (await start()).readMany(['BEST', 'RUNS'])).toEqual({ BEST: '6' });
  });

  test('goes with an older version and comes back with what was earned there', async () => {
    await (await start()).write('BEST', '4');
    expect(JSON.parse(storage.getItem('BEST') ?? '')).toBe(4);
    storage.setItem('BEST', '7');
    expect(await (await start()).read('BEST')).toBe('7');
    expect(await (await start()).read('BEST')).toBe('7');
  });

  test('needs no room but its own, and can be read before it is open', async () => {
    const store = await start();
    await store.write('BEST', '4');
    vi.spyOn(storage, 'setItem').mockImplementationOnce(() => {
      throw new Error('QuotaExceededError');
    });
    await store.write('BEST', '5');
    expect(await store.read('BEST')).toBe('5');
    vi.resetModules();
    expect(JSON.parse((await (await load()).progressStore.read('BEST')) ?? '')).toBe(4);
  });
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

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

test('progress lies in its database alone', async () => {
  const storage = storageFor(10, ['BEST', '100']);
  vi.stubGlobal('localStorage', storage);
  const { keepProgressIn, progressStore } = await load();
  expect(await progressStore.readMany(['BEST'])).toEqual({});
  const texts = new Map<string, string | null>();
  keepProgressIn({ find: (key) => texts.get(key) ?? null, save: (key, text) => void texts.set(key, text) });
  expect(await progressStore.read('BEST')).toBeNull();
  await progressStore.write('BEST', '250');
  await progressStore.write('RUNS', '[]');
  await progressStore.remove('RUNS');
  expect(await progressStore.readMany(['BEST', 'RUNS'])).toEqual({ BEST: '250' });
  expect([...storage.texts]).toEqual([['BEST', '100']]);
});

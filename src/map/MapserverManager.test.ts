import 'fake-indexeddb/auto';
import { zipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { appChanges, reducer } from '@/store/appReducer';

vi.mock('@/platform/map-view', () => ({ readMapFilesWith: vi.fn(), notifyNewMapFiles: vi.fn() }));

const D = '/documents';
const SOURCES = 'bathymetry countries states urban water raster mountains marine custom'.split(' ');

/** Contents of the packaged files; null stands for a file that can't be read. */
let packaged: Record<string, string | Uint8Array<ArrayBuffer> | null>;
let requests: string[];

beforeEach(() => {
  vi.resetModules();
  vi.stubGlobal('indexedDB', new IDBFactory());
  requests = [];
  vi.stubGlobal('fetch', async (address: string) => {
    const content = packaged[address.slice(1)];
    if (content == null) throw new TypeError('Failed to fetch');
    requests.push(address);
    return new Response(content, { headers: { 'content-length': String(content.length) } });
  });
  release('1');
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/** Puts a new version into the package. */
function release(version: string): void {
  const tile = new TextEncoder().encode(`tile of ${version}`);
  const archive = new Uint8Array(zipSync({ '0/0/0.pbf': tile, '1/0/0.pbf': tile }));
  packaged = { version: `${version}\n` };
  for (const source of SOURCES) packaged[`mapdata/${source}.zip`] = archive;
}

/** Starts the app anew, with an empty memory. */
async function start() {
  vi.resetModules();
  const { MapserverManager } = await import('./MapserverManager');
  const { files } = await import('@/platform/files');
  const { readMapFilesWith } = await import('@/platform/map-view');
  const progress: number[] = [];
  const awaited: unknown[] = [];
  requests = [];
  let app = reducer(undefined, appChanges.retry());
  const done = MapserverManager.initialize((action) => {
    const before = app;
    app = reducer(app, action);
    if (app.mapserverProgress !== before.mapserverProgress) progress.push(app.mapserverProgress);
    if (app.awaitedMapProgress !== before.awaitedMapProgress) awaited.push(app.awaitedMapProgress);
  });
  const installed = async () => {
    const versions = await files.list(`${D}/mapdata`);
    const sources = await files.list(`${D}/mapdata/${versions[0]}`);
    return { versions, sources: sources.length };
  };
  const readTile = async (path: string) => {
    const tile = await vi.mocked(readMapFilesWith).mock.lastCall?.[0](`${D}/mapdata/${path}`);
    return tile ? new TextDecoder().decode(tile) : null;
  };
  const whole = done.then(() => MapserverManager.whenInstalled());
  whole.catch(() => {});
  return { done, whole, manager: MapserverManager, files, progress, awaited, installed, readTile };
}

test('the first start waits for no map, which comes in the background; the next one has nothing to do', async () => {
  const first = await start();
  expect(await first.done).toBe(true);
  expect(requests).toEqual(['/version']);
  // The map waits only for the source that its question is about.
  expect(await first.readTile('1/states/1/0/0.pbf')).toBeNull();
  first.manager.prioritize('states');
  expect(await first.readTile('1/states/1/0/0.pbf')).toBe('tile of 1');
  await first.whole;
  expect(await first.installed()).toEqual({ versions: ['1'], sources: 9 });
  expect(first.progress.at(-1)).toBe(100);
  expect(first.progress).toEqual([...new Set(first.progress)].sort((a, b) => a - b));
  expect(first.manager.getMapdataUrl()).toBe(`file://${D}/mapdata/1`);
  expect(await first.files.readText(`${D}/mapdata/1/water/1/0/0.pbf`)).toBe('tile of 1');
  expect(first.manager.getMapserverStatus()).toBe(
    'Map Server Status: Running\nBundled Version: 1\nInstalled Version: 1\nSources: 9',
  );

  const second = await start();
  await second.done;
  expect([second.progress, requests]).toEqual([[], ['/version']]);
});

test('the game begins while the countries still arrive, and gets the rest after a break of the line', async () => {
  const { fetch } = globalThis;
  const archive = packaged['mapdata/countries.zip'] as Uint8Array<ArrayBuffer>;
  let breakOff = () => {};
  vi.stubGlobal('fetch', async (address: string) => {
    const whole = await fetch(address);
    if (breakOff.name === 'over' || !address.endsWith('countries.zip')) return whole;
    const body = new ReadableStream({
      start(controller) {
        // Sends the first of two tiles and a part of the second.
        controller.enqueue(archive.slice(0, 80));
        breakOff = () => controller.error(new TypeError('network error'));
      },
    });
    return new Response(body, { headers: whole.headers });
  });
  const first = await start();
  expect(await first.done).toBe(true);
  expect(await first.readTile('1/countries/0/0/0.pbf')).toBe('tile of 1');
  const next = first.readTile('1/countries/1/0/0.pbf');

  breakOff();
  breakOff = function over() {};
  expect(await next).toBeNull();
  await first.whole;
  const { notifyNewMapFiles } = await import('@/platform/map-view');
  expect(notifyNewMapFiles).toHaveBeenCalledWith(`${D}/mapdata/1/countries`);
  expect(await first.readTile('1/countries/1/0/0.pbf')).toBe('tile of 1');
});

test('a new version comes while the old one serves, and takes its place once it is whole', async () => {
  await (await start()).whole;
  release('2');
  packaged['mapdata/water.zip'] = null;
  const begun = await start();
  await begun.done;
  expect(await begun.readTile('2/countries/1/0/0.pbf')).toBe('tile of 2');
  // No question is about this source yet.
  expect(await begun.readTile('2/states/1/0/0.pbf')).toBe('tile of 1');
  await begun.whole;
  expect(await begun.readTile('2/states/1/0/0.pbf')).toBe('tile of 2');
  begun.manager.prioritize('water');
  await begun.readTile('2/water/1/0/0.pbf');
  expect(await begun.readTile('2/water/1/0/0.pbf')).toBe('tile of 1');
  expect(await begun.files.readText(`${D}/version`)).toBe('1');

  release('2');
  const update = await start();
  await update.whole;
  expect(requests).toEqual(['/version', '/mapdata/water.zip']);
  expect(await update.installed()).toEqual({ versions: ['2'], sources: 9 });
  expect(await update.files.readText(`${D}/version`)).toBe('2');

  await update.files.delete(`${D}/mapdata/2/marine`);
  const repair = await start();
  await repair.whole;
  expect(await repair.installed()).toEqual({ versions: ['2'], sources: 9 });
  expect(requests).toEqual(['/version', '/mapdata/marine.zip']);
});

test('a new version for which there is no room is read as it came, and the old one stays', async () => {
  await (await start()).whole;
  release('2');
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('No room', 'QuotaExceededError');
  });
  const full = await start();
  await full.whole;
  put.mockRestore();
  expect(await full.readTile('2/countries/1/0/0.pbf')).toBe('tile of 2');
  expect(await full.installed()).toEqual({ versions: ['1'], sources: 9 });

  const next = await start();
  await next.whole;
  expect(await next.installed()).toEqual({ versions: ['2'], sources: 9 });
});

test('a broken archive leaves no trace, the others serve, and a map that needs it is told until it has come', async () => {
  packaged['mapdata/states.zip'] = new Uint8Array(zipSync({ '0/0/0.pbf': new Uint8Array(99) })).slice(0, 90);
  const { done, whole, manager, files, installed, readTile, awaited } = await start();
  await done;
  manager.prioritize('states');
  expect(await readTile('1/states/1/0/0.pbf')).toBeNull();
  await expect.poll(installed).toEqual({ versions: ['1'], sources: 8 });
  expect(await files.read(`${D}/mapdata/1/states/0/0/0.pbf`)).toBeNull();
  await expect.poll(() => awaited.at(-1)).toBe(0);

  release('1');
  await whole;
  expect(await installed()).toEqual({ versions: ['1'], sources: 9 });
  const { notifyNewMapFiles } = await import('@/platform/map-view');
  expect(notifyNewMapFiles).toHaveBeenLastCalledWith(`${D}/mapdata/1/states`);
  expect(awaited.at(-1)).toBeNull();
});

/** Leaves no room for archives, but for small files. */
function leaveLittleRoom() {
  const { put } = IDBObjectStore.prototype;
  return vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    ...given
  ) {
    if ('names' in Object(given[0])) throw new DOMException('', 'QuotaExceededError');
    return put.apply(this, given);
  });
}

test('a first start with little room reads the map as it came, without another download or a map that waits', async () => {
  const full = leaveLittleRoom();
  const first = await start();
  await first.whole;
  expect(requests).toHaveLength(10);
  expect(first.awaited.at(-1) ?? null).toBeNull();
  expect(await first.readTile('1/countries/1/0/0.pbf')).toBe('tile of 1');
  expect(await first.readTile('1/countries/7/7/7.pbf')).toBeNull();
  full.mockRestore();
  const next = await start();
  await next.whole;
  expect(await next.installed()).toEqual({ versions: ['1'], sources: 9 });
});

test('an update of a map that was never whole is tried until all of it is there', async () => {
  const first = await start();
  await first.whole;
  await first.files.delete(`${D}/mapdata/1/states`);
  release('2');
  const full = leaveLittleRoom();
  await (await start()).whole;
  full.mockRestore();
  expect(await first.files.readText(`${D}/version`)).toBe('1');

  const { 'mapdata/states.zip': states } = packaged;
  packaged['mapdata/states.zip'] = null;
  const update = await start();
  await update.done;
  update.manager.prioritize('states');
  expect(await update.readTile('2/states/1/0/0.pbf')).toBeNull();
  packaged['mapdata/states.zip'] = states;
  await update.whole;
  expect(await update.installed()).toEqual({ versions: ['2'], sources: 9 });
});

test('after a long time without a connection the rest comes soon after it is back', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const { 'mapdata/states.zip': states } = packaged;
  packaged['mapdata/states.zip'] = null;
  const { done, installed } = await start();
  await done;
  await expect.poll(installed).toEqual({ versions: ['1'], sources: 8 });
  const pass = async (seconds: number) => {
    for (let second = 0; second < seconds; second++) {
      await vi.advanceTimersByTimeAsync(1000);
      for (let turn = 0; turn < 10; turn++) await new Promise((resolve) => setImmediate(resolve));
    }
  };
  await pass(600);
  packaged['mapdata/states.zip'] = states;
  await pass(30);
  await expect.poll(installed).toEqual({ versions: ['1'], sources: 9 });
});

test('a tile that can not be read leaves no map waiting', async () => {
  const { done, manager, files, awaited, readTile } = await start();
  await done;
  manager.prioritize('states');
  vi.spyOn(files, 'read').mockRejectedValue(new DOMException('', 'UnknownError'));
  await expect(readTile('1/states/1/0/0.pbf')).rejects.toThrow();
  expect(awaited.at(-1)).toBeNull();
});

test('without a network the installed map stays; without both the start fails', async () => {
  await (await start()).whole;

  // First no packaged file can be read, then only the version.
  packaged = {};
  const offline = await start();
  expect(await offline.done).toBe(true);
  expect(offline.manager.getMapdataUrl()).toBe(`file://${D}/mapdata/1`);
  packaged = { version: '2' };
  const interrupted = await start();
  await interrupted.whole;
  await expect.poll(() => interrupted.readTile('2/countries/0/0/0.pbf')).toBe('tile of 1');
  expect(await interrupted.installed()).toEqual({ versions: ['1'], sources: 9 });

  await interrupted.manager.resetMapdata();
  packaged = {};
  await expect((await start()).done).rejects.toThrow();
});

test('an archive that is lost while the app runs is installed again once, when a map needs it', async () => {
  const { whole, files, readTile } = await start();
  await whole;
  requests = [];
  expect(await readTile('1/water/7/7/7.pbf')).toBeNull();
  await files.delete(`${D}/mapdata`);
  const tiles = ['1/water/0/0/0.pbf', '1/water/7/7/7.pbf', '1/water/1/0/0.pbf'];
  expect(await Promise.all(tiles.map(readTile))).toEqual(['tile of 1', null, 'tile of 1']);
  const { 'mapdata/states.zip': states } = packaged;
  packaged['mapdata/states.zip'] = null;
  expect(await readTile('1/states/0/0/0.pbf')).toBeNull();

  packaged['mapdata/states.zip'] = states;
  await files.delete(`${D}/mapdata`);
  expect(await Promise.all([...tiles, '1/states/0/0/0.pbf'].map(readTile))).toEqual([null, null, null, null]);
  expect(requests).toEqual(['/mapdata/water.zip']);
});

test('of two windows that start at once, one installs each archive; what is left comes with the next start', async () => {
  const queues = new Map<string, Promise<unknown>>();
  vi.stubGlobal('navigator', {
    locks: {
      request(name: string, _options: object, work: () => Promise<unknown>) {
        const turn = (queues.get(name) ?? Promise.resolve()).then(work, work);
        queues.set(name, turn);
        return turn;
      },
    },
  });
  const [one, two] = [await start(), await start()];
  await Promise.all([one.whole, two.whole]);
  expect(requests.filter((address) => address.endsWith('zip'))).toHaveLength(9);
  expect(await two.installed()).toEqual({ versions: ['1'], sources: 9 });
});

/*
 * Runs `BrowserFiles` against an in-memory IndexedDB and a stubbed `fetch` that serves whatever a
 * test puts into `packaged`. Every test begins with an empty database. A second `BrowserFiles`
 * shares only that database with the first one, so it stands for the next start of the app or for
 * another window. Several tests act inside the progress callback, because it runs at known points
 * between the transactions of an unpacking.
 */
import 'fake-indexeddb/auto';
import { zipSync } from 'fflate';
import { openDB } from 'idb';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { Files } from './files';
import { BrowserFiles } from './files/BrowserFiles';

const D = '/documents';
let files: Files;
/**
 * What the stubbed server has, by path within the package. Tests may replace or delete entries
 * between two requests.
 */
let packaged: Record<string, string | Uint8Array<ArrayBuffer>>;

beforeEach(() => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  files = new BrowserFiles();
  packaged = {};
  vi.stubGlobal('fetch', async (address: string) => {
    const content = packaged[address.slice(1)];
    // Servers of single-page apps answer unknown addresses with the app's page.
    if (content === undefined)
      return new Response('<!doctype html>', { headers: { 'content-type': 'text/html' } });
    // The number of characters equals the number of bytes only for ASCII, so packaged texts in
    // these tests have to stay within it.
    const size = typeof content === 'string' ? content.length : content.byteLength;
    return new Response(content, { headers: { 'content-length': String(size) } });
  });
});

afterEach(() => {
  vi.unstubAllGlobals();
});

const bytes = (text: string) => new TextEncoder().encode(text);

/** An archive like those of the map, with many small files, some of them compressed. */
function tiles(zooms = 6): Uint8Array<ArrayBuffer> {
  const tree: Parameters<typeof zipSync>[0] = {};
  // Each level has four times as many tiles as the one before: 1 + 4 + 16 for three levels, 1365
  // files for six. The levels are added in ascending order, which `ArrivingZip` relies on.
  for (let z = 0; z < zooms; z++) {
    for (let x = 0; x < 2 ** z; x++) {
      for (let y = 0; y < 2 ** z; y++) {
        // Tiles with an odd x are compressed and those with an even x are only stored, so both
        // ways of unpacking are used.
        tree[`${z}/${x}/${y}.pbf`] = [bytes(`tile ${z}/${x}/${y} `.repeat(20)), { level: x % 2 ? 6 : 0 }];
      }
    }
  }
  return new Uint8Array(zipSync(tree));
}

test('keeps texts and bytes, also for the next start', async () => {
  await files.write(`${D}/version`, '12');
  await files.write(`${D}/version`, '13');
  await files.write(`${D}/deep/in/folders.bin`, new Uint8Array([1, 2, 3]).buffer);

  const next = new BrowserFiles();
  expect(await next.readText(`${D}/version`)).toBe('13');
  expect(new Uint8Array((await next.read(`${D}/deep/in/folders.bin`)) ?? [])).toEqual(
    new Uint8Array([1, 2, 3]),
  );
  // Folders have no entries of their own. "deep" is the first part of what follows the folder in
  // "/documents/deep/in/folders.bin".
  expect(await next.list(D)).toEqual(['deep', 'version']);
  expect([await next.exists(`${D}/version`), await next.exists(`${D}/none`)]).toEqual([true, false]);
  expect(await next.read(`${D}/none`)).toBeNull();
});

test('deletes whole folders, and nothing beside them', async () => {
  packaged['tiles.zip'] = tiles(3);
  await files.write(`${D}/map/notes`, 'inside');
  // Both neighbours begin with "/documents/map", but the deleted range goes from "/documents/map/"
  // up to "/documents/map0". "." sorts before "/" and "p" after "0", so neither is in it.
  await files.write(`${D}/map.json`, 'beside');
  await files.write(`${D}/mapping`, 'beside');
  await files.unzipPackaged('tiles.zip', `${D}/map/new/countries`);
  expect(await files.readText(`${D}/map/new/countries/2/3/1.pbf`)).toMatch('tile 2/3/1');

  await files.delete(`${D}/map`);
  // Deleting what is already gone must not fail.
  await files.delete(`${D}/map`);
  // The first read made this instance remember the archive. It now finds no bundle under the
  // remembered id, and no stored archive either.
  expect(await files.readText(`${D}/map/new/countries/2/3/1.pbf`)).toBeNull();
  expect(await files.readText(`${D}/map/notes`)).toBeNull();
  expect(await files.list(D)).toEqual(['map.json', 'mapping']);
});

test('unpacks an archive and tells its progress', async () => {
  packaged['mapdata/countries.zip'] = tiles();
  const progress: number[] = [];
  await files.unzipPackaged('mapdata/countries.zip', `${D}/mapdata/7/countries`, (p) => progress.push(p));

  expect(progress.at(-1)).toBe(1);
  // The progress may stand still but never go back, also where the download ends and storing
  // begins.
  expect(progress).toEqual([...progress].sort((a, b) => a - b));
  expect(await files.list(`${D}/mapdata/7`)).toEqual(['countries']);
  // The x values 0 and 4 pick stored tiles, 31 and 1 compressed ones.
  const some = ['0/0/0', '5/31/31', '5/4/17', '3/1/0'];
  // A map asks for many tiles at the same time.
  const read = await Promise.all(some.map((tile) => files.readText(`${D}/mapdata/7/countries/${tile}.pbf`)));
  expect(read).toEqual(some.map((tile) => `tile ${tile} `.repeat(20)));
  // Later names exist, so the key range does find a bundle here. Only its list of names shows that
  // the tile is missing.
  expect(await files.read(`${D}/mapdata/7/countries/5/4/99.pbf`)).toBeNull();
});

test('reads a new archive for several callers at once', async () => {
  packaged['tiles.zip'] = tiles(1);
  await files.unzipPackaged('tiles.zip', `${D}/countries`);
  const tile = `${D}/countries/0/0/0.pbf`;
  // Both reads start before the archive is remembered, so each has to look it up by itself.
  expect(await Promise.all([files.readText(tile), files.readText(tile)])).not.toContain(null);
});

describe('an archive that is not whole', () => {
  const folder = `${D}/mapdata/7/countries`;
  // Counts the bundles past `BrowserFiles`. Without a version, `openDB` takes the database as it
  // is, so the stores must already have been created.
  const leftovers = async () => (await openDB('files')).count('bundles');

  test.each<[string, () => Uint8Array<ArrayBuffer> | string | undefined]>([
    ['missing', () => undefined],
    ['cut off', () => tiles().slice(0, 9000)],
    ['no archive at all', () => 'some text that is longer than the end of an archive'],
  ])('is refused and changes nothing: %s', async (_, content) => {
    // Unpacks a good archive first, so that there is something the broken one could damage.
    packaged['tiles.zip'] = tiles(2);
    await files.unzipPackaged('tiles.zip', folder);
    const before = await leftovers();
    const broken = content();
    if (broken === undefined) delete packaged['tiles.zip'];
    else packaged['tiles.zip'] = broken;
    await expect(files.unzipPackaged('tiles.zip', folder)).rejects.toThrow();
    // The failure comes before anything is stored, and the failed download is forgotten, so reads
    // go to the old archive again.
    expect(await files.readText(`${folder}/1/0/1.pbf`)).toMatch('tile 1/0/1');
    expect(await leftovers()).toBe(before);
  });

  test('is not there until it is, and leaves nothing when the disk is full', async () => {
    packaged['tiles.zip'] = tiles();
    const full = new DOMException('', 'QuotaExceededError');
    const put = vi.spyOn(IDBObjectStore.prototype, 'put');
    const other = new BrowserFiles();
    const seen: Promise<unknown>[] = [];
    const unpacking = files.unzipPackaged('tiles.zip', folder, (fraction) => {
      // The download reports at most 0.8. What passes here comes after the bundles are stored,
      // while the archive is still registered under its draft path only.
      if (fraction < 0.9) return;
      seen.push(other.exists(folder), other.read(`${folder}/0/0/0.pbf`), other.list(`${D}/mapdata/7`));
      // Until now the spy passed calls on. From here each `put` fails, including the one that
      // would register the archive under its real folder.
      put.mockImplementation(() => {
        throw full;
      });
    });
    await expect(unpacking).rejects.toBe(full);
    put.mockRestore();
    expect(await Promise.all(seen)).toEqual([false, null, []]);
    expect(await leftovers()).toBe(0);
  });

  test('goes with its folder, also for a window that still unpacks it', async () => {
    packaged['tiles.zip'] = tiles();
    const other = new BrowserFiles();
    await other.exists(folder);
    let deleted: Promise<void> | undefined;
    const unpacking = files.unzipPackaged('tiles.zip', folder, (fraction) => {
      // At 1 all bundles are stored and only the move from the draft path is left. The draft lies
      // inside the deleted folder, so the last transaction no longer finds its id there and gives
      // up.
      if (fraction === 1) deleted = other.delete(`${D}/mapdata`);
    });
    await expect(unpacking).rejects.toThrow('deleted');
    await deleted;
    expect(await leftovers()).toBe(0);
    expect(await files.list(D)).toEqual([]);
  });
});

test('reads packaged files, and fails where the server has none', async () => {
  packaged.version = '12\n';
  expect(await files.readPackagedText('version')).toBe('12\n');
  // The stub answers with a page and status 200, so the status alone doesn't show that the file is
  // missing.
  await expect(files.readPackaged('none')).rejects.toThrow('none');
});

test.each([
  ['a newer version made', 99, ['files', 'archives', 'bundles']],
  ['was left half made', 1, ['files']],
])('a database that %s gives way to a new one', async (_, version, stores) => {
  // The half-made database lacks two of the stores that every write opens in its transaction, so
  // writing to it as it is would fail.
  const other = await openDB('files', version, {
    upgrade: (database) => {
      for (const store of stores) database.createObjectStore(store);
    },
  });
  // An open connection would block the deletion or upgrade of the database.
  other.close();
  await files.write(`${D}/a`, 'text');
  expect(await files.readText(`${D}/a`)).toBe('text');
});

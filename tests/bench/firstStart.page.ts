// Runs in the browser, for the benchmarks: what the first start spends on the map data.
import { unzipSync } from 'fflate';
import { MapserverManager } from '@/map/MapserverManager';
import { files } from '@/platform/files';

const SOURCES = 'bathymetry countries states urban water raster mountains marine custom'.split(' ');
const BATCH = 1000;

/** An entry per tile, nothing else. */
async function installBare(database: IDBDatabase): Promise<void> {
  for (const source of SOURCES) {
    const archive = await files.readPackaged(`mapdata/${source}.zip`).catch(() => null);
    const tiles = archive ? Object.entries(unzipSync(new Uint8Array(archive))) : [];
    for (let at = 0; at < tiles.length; at += BATCH) {
      const transaction = database.transaction('tiles', 'readwrite');
      const store = transaction.objectStore('tiles');
      for (const [name, bytes] of tiles.slice(at, at + BATCH)) store.put(bytes, `${source}/${name}`);
      await new Promise((resolve) => {
        transaction.oncomplete = resolve;
      });
    }
  }
}

function openBare(): Promise<IDBDatabase> {
  const request = indexedDB.open('bare');
  request.onupgradeneeded = () => request.result.createObjectStore('tiles');
  return new Promise((resolve) => {
    request.onsuccess = () => resolve(request.result);
  });
}

async function time(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

export async function run(): Promise<[what: string, ms: number, reference: string, referenceMs: number][]> {
  const bare = await openBare();
  // Both find the map library and the archives in the browser's cache.
  await import('maplibre-gl');
  for (const source of SOURCES) await files.readPackaged(`mapdata/${source}.zip`).catch(() => null);

  let shown = performance.now();
  let longest = 0;
  const install = await time(() =>
    MapserverManager.initialize(() => {
      longest = Math.max(longest, performance.now() - shown);
      shown = performance.now();
    }),
  );
  const bareInstall = await time(() => installBare(bare));
  const nextStart = await time(() => MapserverManager.initialize(() => {}));
  bare.close();
  return [
    ['install all map data', install, 'unzip it and write the tiles, nothing else', bareInstall],
    ['longest time without a new percentage', longest, '', 0],
    ['find it installed at the next start', nextStart, '', 0],
  ];
}

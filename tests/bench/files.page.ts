// Runs in the browser, for the benchmarks: what installing map data and reading tiles costs.
import { unzipSync } from 'fflate';
import { files } from '@/platform/files';

const ARCHIVE = 'mapdata/states.zip';
const FOLDER = `${files.documentsFolder}/bench`;
const BATCH = 1000;

async function time(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

const answered = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** An entry per tile, nothing else. */
async function writeBare(database: IDBDatabase, tiles: [string, Uint8Array][]): Promise<void> {
  for (let at = 0; at < tiles.length; at += BATCH) {
    const transaction = database.transaction('tiles', 'readwrite');
    for (const [name, bytes] of tiles.slice(at, at + BATCH))
      transaction.objectStore('tiles').put(bytes, name);
    await new Promise((resolve) => {
      transaction.oncomplete = resolve;
    });
  }
}

export async function run(): Promise<[what: string, ms: number, reference: string, referenceMs: number][]> {
  const request = indexedDB.open(`bare ${performance.now()}`);
  request.onupgradeneeded = () => request.result.createObjectStore('tiles');
  const bare = await answered(request);
  const archive = new Uint8Array(await files.readPackaged(ARCHIVE));

  const install = await time(() => files.unzipPackaged(ARCHIVE, FOLDER));
  const bareInstall = await time(() => writeBare(bare, Object.entries(unzipSync(archive))));

  const names = Object.keys(unzipSync(archive));
  const some = names.filter((_, at) => at % Math.ceil(names.length / 200) === 0);
  const read = (name: string) => files.read(`${FOLDER}/${name}`);
  const readBare = (name: string) => answered(bare.transaction('tiles').objectStore('tiles').get(name));
  const inTurn = async (get: (name: string) => Promise<unknown>) => {
    for (const name of some) await get(name);
  };
  await inTurn(read);
  const reading = await time(() => inTurn(read));
  const bareReading = await time(() => inTurn(readBare));
  const atOnce = await time(() => Promise.all(some.slice(0, 20).map(read)));
  const bareAtOnce = await time(() => Promise.all(some.slice(0, 20).map(readBare)));
  const missing = await time(() => inTurn((name) => read(`9/${name}`)));
  const removal = await time(() => files.delete(FOLDER));
  bare.close();

  return [
    [`install ${names.length} tiles`, install, 'unzip and write them, nothing else', bareInstall],
    ['read a tile', reading / some.length, 'read it unpacked', bareReading / some.length],
    ['read 20 tiles at once', atOnce, 'read them unpacked', bareAtOnce],
    ['look for a missing tile', missing / some.length, '', 0],
    ['delete them all', removal, '', 0],
  ];
}

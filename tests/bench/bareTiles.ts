// The reference for storing map tiles: one database entry for each tile and nothing else.

const BATCH = 1000;

/**
 * A request succeeds before its transaction is committed. That is enough for opening and reading,
 * but writeBare has to wait for the transaction itself.
 */
const answered = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

export function openBare(): Promise<IDBDatabase> {
  // The time in the name makes it a new database, and only a new one runs onupgradeneeded, where
  // the store is created.
  const request = indexedDB.open(`bare ${performance.now()}`);
  request.onupgradeneeded = () => request.result.createObjectStore('tiles');
  return answered(request);
}

export const readBare = (database: IDBDatabase, name: string) =>
  answered(database.transaction('tiles').objectStore('tiles').get(name));

export async function writeBare(database: IDBDatabase, tiles: [string, Uint8Array][]): Promise<void> {
  // 2,500 tiles take three transactions of 1,000, 1,000 and 500. An empty list opens none.
  for (let at = 0; at < tiles.length; at += BATCH) {
    const transaction = database.transaction('tiles', 'readwrite');
    const store = transaction.objectStore('tiles');
    for (const [name, bytes] of tiles.slice(at, at + BATCH)) store.put(bytes, name);
    await new Promise((resolve) => {
      transaction.oncomplete = resolve;
    });
  }
}

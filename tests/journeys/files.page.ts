// Runs in the browser, for files.spec.ts.
import { unzipSync } from 'fflate';
import { files } from '@/platform/files';

const ARCHIVE = 'mapdata/states.zip';
const FOLDER = `${files.documentsFolder}/mapdata/states`;

/** Returns "done" or the name of the error. */
export function install(): Promise<string> {
  return files.unzipPackaged(ARCHIVE, FOLDER).then(
    () => 'done',
    (error) => error.name,
  );
}

export const isInstalled = () => files.exists(FOLDER);

/** Counts the tiles that differ from those in the archive. */
export async function countWrongTiles(): Promise<number> {
  const tiles = unzipSync(new Uint8Array(await files.readPackaged(ARCHIVE)));
  const isRight = await Promise.all(
    Object.entries(tiles).map(async ([name, bytes]) => {
      const found = new Uint8Array((await files.read(`${FOLDER}/${name}`)) ?? []);
      return found.length === bytes.length && found.every((byte, at) => byte === bytes[at]);
    }),
  );
  return isRight.filter((right) => !right).length;
}

import type { ReadMapFile } from './types';

let readFile: ReadMapFile = async () => null;

/** Says where the maps' styles and tiles come from. */
export function readMapFilesWith(read: ReadMapFile): void {
  readFile = read;
}

export function readMapFile(path: string): Promise<ArrayBuffer | null> {
  return readFile(path);
}

import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';

/** As browsers check what they fetch. */
export const hashOf = (content: string | Buffer) =>
  `sha256-${createHash('sha256').update(content).digest('base64')}`;

/** Adds to the service worker's list what each file holds, so that it keeps nothing else under its name. */
export const addHashes =
  (folder: string) => async (files: { url: string; revision: string | null; size: number }[]) => ({
    manifest: await Promise.all(
      files.map(async (file) => ({ ...file, integrity: hashOf(await readFile(`${folder}/${file.url}`)) })),
    ),
  });

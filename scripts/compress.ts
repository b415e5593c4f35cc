import { createHash } from 'node:crypto';
import fs from 'node:fs/promises';
import path from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

/** Only these are compressed; pictures, sounds and archives are compressed already. */
const SHRINKS = /(\.(js|css|html|svg|json|webmanifest)|\/Static(Data|Outlines))$/;
/** For smaller files, in bytes, a compressed copy isn't worth it. */
const WORTHWHILE = 1000;
/** Compressing files larger than this, in bytes, takes many seconds, so the result is kept for the next build. */
const LARGE = 2_000_000;
const CACHE = new URL('../node_modules/.cache/compressed/', import.meta.url);

const compressions = {
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, {
      params: {
        [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY,
        [constants.BROTLI_PARAM_LGWIN]: constants.BROTLI_MAX_WINDOW_BITS,
      },
    }),
  // For insecure connections, over which browsers don't accept "br".
  gz: (content: Buffer) => promisify(gzip)(content, { level: 9 }),
};

/** Writes a compressed copy beside each built file, so that the server needn't compress it. */
export function compress(): Plugin {
  let folder = '';
  return {
    name: 'compress',
    apply: 'build',
    configResolved: (config) => {
      folder = path.resolve(config.root, config.build.outDir);
    },
    closeBundle: {
      sequential: true,
      order: 'post',
      async handler() {
        const names = (await fs.readdir(folder, { recursive: true })).map((name) => path.join(folder, name));
        await Promise.all(names.filter((name) => SHRINKS.test(name)).map(layCopies));
      },
    },
  };
}

async function layCopies(file: string): Promise<void> {
  const content = await fs.readFile(file);
  if (content.length < WORTHWHILE) return;
  for (const [ending, shrink] of Object.entries(compressions)) {
    const copy = `${file}.${ending}`;
    if (content.length < LARGE) {
      await fs.writeFile(copy, await shrink(content));
      continue;
    }
    const kept = new URL(`${createHash('sha256').update(content).digest('hex')}.${ending}`, CACHE);
    await fs.copyFile(kept, copy).catch(async () => {
      await fs.writeFile(copy, await shrink(content));
      await fs.mkdir(CACHE, { recursive: true });
      await fs.copyFile(copy, kept);
    });
  }
}

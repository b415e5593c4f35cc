import { createHash } from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';
import { packaged } from '../lib/files.mjs';

/** Writes the text file "version", which changes with every map archive, so that the app unpacks them again. */
export default function writeVersion() {
  const folder = path.join(packaged, 'mapdata');
  const hash = createHash('sha256');
  for (const file of fs.readdirSync(folder).sort()) hash.update(fs.readFileSync(path.join(folder, file)));
  fs.writeFileSync(path.join(packaged, 'version'), `${hash.digest('hex').slice(0, 12)}\n`);
}

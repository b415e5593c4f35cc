import fs from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';
import { authored, packaged, sources, writeCodeTable } from '../lib/files.mjs';

const HEIGHT = 120; // points: enough for the largest flag that the app shows on a sharp screen
const NOMINAL_HEIGHT = 270; // the app's table of widths belongs to this height
/** Names that differ from the country's code. */
const KEYS = { in: 'ind', do: 'dom' };

/**
 * Writes the pictures in packaged/flags, the table of their widths, which the app needs before a picture has loaded,
 * and the list of flags that look alike.
 */
export default async function drawFlags() {
  const set = path.join(sources, 'svg-country-flags/svg');
  const own = path.join(authored, 'flags');
  const files = new Map();
  // Flags that the set lacks, or shows in a former design, are drawn in this project.
  for (const folder of [set, own]) {
    for (const file of fs.readdirSync(folder))
      files.set(path.basename(file, '.svg'), path.join(folder, file));
  }
  files.delete('an'); // The Netherlands Antilles are no more.
  fs.rmSync(path.join(packaged, 'flags'), { recursive: true, force: true });
  fs.mkdirSync(path.join(packaged, 'flags'), { recursive: true });
  const widths = {};
  const pictures = new Map();
  let bytes = 0;
  for (const [code, file] of [...files].sort(([a], [b]) => (a < b ? -1 : 1))) {
    const { width, height } = await sharp(file, { limitInputPixels: false }).metadata();
    const density = Math.min(2000, Math.max(72, Math.ceil((72 * 2 * HEIGHT) / height)));
    const picture = sharp(file, { density, limitInputPixels: false }).resize({ height: HEIGHT });
    const data = await picture.png({ palette: true, colours: 48 }).toBuffer();
    const key = KEYS[code] ?? code;
    fs.writeFileSync(path.join(packaged, 'flags', `${key}.png`), data);
    widths[key] = Math.round((width * NOMINAL_HEIGHT) / height);
    const content = data.toString('base64');
    pictures.set(content, [...(pictures.get(content) ?? []), key]);
    bytes += data.length;
  }
  writeCodeTable('data/static/flagWidths.json', widths);
  const shared = [...pictures.values()].filter((keys) => keys.length > 1);
  writeCodeTable('data/static/sharedFlags.json', shared.flat().sort());
  console.log(`  ${files.size} flags, ${(bytes / 1e6).toFixed(2)} MB`);
}

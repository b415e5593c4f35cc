/*
 * Feeds one small archive to `ArrivingZip` step by step and checks after each step which files can
 * be read. The buffer is complete from the start; only the `end` passed to `grow` says how much
 * counts as arrived.
 */
import { type ZippableFile, zipSync } from 'fflate';
import { expect, test } from 'vitest';
import { ArrivingZip } from './ArrivingZip';
import { unpackFile } from './bundles';
import { readZip } from './zipArchive';

const content = new TextEncoder().encode('what lies on the tile '.repeat(9));
const tile: ZippableFile = [content, { level: 6 }];
const archive = new Uint8Array(
  zipSync({ '0/0/0.pbf': tile, '1/0/0.pbf': tile, '1/1/0.pbf': tile, '2/0/0.pbf': tile, '2/3/3.pbf': tile }),
).buffer;

/** Whether the file has arrived, is missing, or may still come. */
async function look(zip: ArrivingZip, name: string): Promise<'here' | 'none' | 'to come'> {
  // A find that can be answered settles before the timer fires, so "to come" means that it is
  // still waiting.
  const found = await Promise.race([
    zip.find(name),
    new Promise<'to come'>((resolve) => setTimeout(resolve, 0, 'to come')),
  ]);
  if (found === 'to come') return found;
  if (found) expect(new Uint8Array(unpackFile(found))).toEqual(content);
  return found ? 'here' : 'none';
}

test('gives files as they come, and knows which ones will not', async () => {
  const zip = new ArrivingZip();
  const names = ['0/0/0.pbf', '1/0/0.pbf', '1/0/1.pbf', '2/3/3.pbf'];
  const lookAtAll = () => Promise.all(names.map((name) => look(zip, name)));
  const early = zip.find('1/0/0.pbf');
  expect(await lookAtAll()).toEqual(['to come', 'to come', 'to come', 'to come']);

  // The end of each file's data. One byte less than `sizes[1]` keeps back "1/0/0.pbf".
  const sizes = readZip(archive).map(({ bytes }) => bytes.byteOffset + bytes.length);
  zip.grow(archive, sizes[1] - 1);
  expect(await lookAtAll()).toEqual(['here', 'to come', 'to come', 'to come']);
  zip.grow(archive, sizes[1]);
  expect(await early).not.toBeNull();
  expect(await lookAtAll()).toEqual(['here', 'here', 'to come', 'to come']);
  // "2/0/0.pbf" begins a new folder, which rules out "1/0/1.pbf", while "2/3/3.pbf" may still
  // follow.
  zip.grow(archive, sizes[3]);
  expect(await lookAtAll()).toEqual(['here', 'here', 'none', 'to come']);

  // An empty list stands for a failed download: what has arrived stays readable, and the waiting
  // ends.
  zip.finish([]);
  expect(await lookAtAll()).toEqual(['here', 'here', 'none', 'none']);
});

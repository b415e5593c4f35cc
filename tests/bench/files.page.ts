// Runs in the browser and measures what it costs to install map data and to read tiles.
import { unzipSync } from 'fflate';
import { files } from '@/platform/files';
import { openBare, readBare, writeBare } from './bareTiles';
import type { Figure } from './report';
import { time } from './timed';

const ARCHIVE = 'mapdata/states.zip';
const FOLDER = `${files.documentsFolder}/bench`;

export async function run(): Promise<Figure[]> {
  const bare = await openBare();
  // Read before the timing starts, so that bareInstall covers only unzipping and writing.
  const archive = new Uint8Array(await files.readPackaged(ARCHIVE));

  const install = await time(() => files.unzipPackaged(ARCHIVE, FOLDER));
  const bareInstall = await time(() => writeBare(bare, Object.entries(unzipSync(archive))));

  const names = Object.keys(unzipSync(archive));
  // Spreads at most 200 samples over the whole archive: 1,050 names give a step of 6 and 175
  // samples.
  const some = names.filter((_, at) => at % Math.ceil(names.length / 200) === 0);
  const read = (name: string) => files.read(`${FOLDER}/${name}`);
  const inTurn = async (get: (name: string) => Promise<unknown>) => {
    for (const name of some) await get(name);
  };
  // An untimed pass, so that the next one doesn't include the cost of the very first reads.
  await inTurn(read);
  const reading = await time(() => inTurn(read));
  const bareReading = await time(() => inTurn((name) => readBare(bare, name)));
  const atOnce = await time(() => Promise.all(some.slice(0, 20).map(read)));
  const bareAtOnce = await time(() => Promise.all(some.slice(0, 20).map((name) => readBare(bare, name))));
  // The extra 9/ leads to paths under which nothing was installed. A rejected read would end the
  // run, since nothing catches it here.
  const missing = await time(() => inTurn((name) => read(`9/${name}`)));
  // Has to come after all reads from the folder.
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

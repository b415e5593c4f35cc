// Runs in the browser and measures how long the first start works on the map data.
import { unzipSync } from 'fflate';
import { MapserverManager } from '@/map/MapserverManager';
import { files } from '@/platform/files';
import { openBare, writeBare } from './bareTiles';
import type { Figure } from './report';
import { time } from './timed';

const SOURCES = 'bathymetry countries states urban water raster mountains marine custom'.split(' ');

async function installBare(database: IDBDatabase): Promise<void> {
  for (const source of SOURCES) {
    // A source without an archive counts as empty, and writeBare then does nothing for it.
    const archive = await files.readPackaged(`mapdata/${source}.zip`).catch(() => null);
    const tiles = archive ? Object.entries(unzipSync(new Uint8Array(archive))) : [];
    // All sources share one store, so the prefix keeps tiles with the same name in different
    // archives apart.
    await writeBare(
      database,
      tiles.map(([name, bytes]) => [`${source}/${name}`, bytes]),
    );
  }
}

export async function run(): Promise<Figure[]> {
  const bare = await openBare();
  // Loaded before, so that both measurements find the map library and the archives in the browser's cache.
  await import('maplibre-gl');
  for (const source of SOURCES) await files.readPackaged(`mapdata/${source}.zip`).catch(() => null);

  // With percentages after 100, 400 and 450 ms the gaps are 100, 300 and 50, so longest is 300.
  // The time between the last percentage and the end isn't counted.
  let shown = performance.now();
  let longest = 0;
  const install = await time(async () => {
    await MapserverManager.initialize(() => {
      longest = Math.max(longest, performance.now() - shown);
      shown = performance.now();
    });
    // The installation counts as finished only when this resolves, not when initialize does.
    await MapserverManager.whenInstalled();
  });
  const bareInstall = await time(() => installBare(bare));
  // Has to follow the installation, because it measures a start that finds the data in place.
  const nextStart = await time(() => MapserverManager.initialize(() => {}));
  bare.close();
  return [
    ['install all map data', install, 'unzip it and write the tiles, nothing else', bareInstall],
    ['longest time without a new percentage', longest, '', 0],
    ['find it installed at the next start', nextStart, '', 0],
  ];
}

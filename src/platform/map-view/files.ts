import type { AddProtocolAction, Map as LibraryMap, RequestTransformFunction } from 'maplibre-gl';
import type { ReadMapFile } from './types';

const FILE = 'file://';
/** The map library would pass "file://" addresses to the browser, which refuses them. */
export const OWN_SCHEME = 'mapfile';

let read: ReadMapFile = async () => null;

/** Sets the function that reads the maps' tiles. */
export function readMapFilesWith(reader: ReadMapFile): void {
  read = reader;
}

const refreshes = new Set<(folder: string) => void>();

/** Makes maps load the tiles of a folder again that were missing before. */
export function notifyNewMapFiles(folder: string): void {
  for (const refresh of refreshes) refresh(folder);
}

/** Loads a map's sources again when new files have arrived. */
export function followMapFiles(map: LibraryMap): void {
  const refresh = (folder: string) => {
    // Waits until the present picture is complete. Further tiles would delay it.
    if (!map.loaded()) {
      map.once('idle', () => refresh(folder));
      return;
    }
    for (const [id, source] of Object.entries(map.getStyle()?.sources ?? {})) {
      const tiles = 'tiles' in source ? source.tiles : undefined;
      if (tiles?.some((address) => address.startsWith(`${FILE}${folder}/`))) map.refreshTiles(id);
    }
  };
  refreshes.add(refresh);
  map.once('remove', () => refreshes.delete(refresh));
}

export const toOwnScheme: RequestTransformFunction = (url) =>
  url.startsWith(FILE) ? { url: `${OWN_SCHEME}://${url.slice(FILE.length)}` } : undefined;

/**
 * Reads a tile. Empty tiles aren't in the map data, so a missing one counts as empty. When a tile can't be read, the
 * map shows the area from the next larger one.
 */
export const serveFile: AddProtocolAction = async ({ url }) => {
  const data = await read(url.slice(`${OWN_SCHEME}://`.length));
  return { data: data ?? new ArrayBuffer(0) };
};

import type { AddProtocolAction, Map as LibraryMap, RequestTransformFunction } from 'maplibre-gl';
import type { ReadMapFile } from './types';

const FILE = 'file://';
/** The map library leaves "file://" to the browser, which refuses it. */
export const OWN_SCHEME = 'mapfile';

let read: ReadMapFile = async () => null;

/** Says where the maps' styles and tiles come from. */
export function readMapFilesWith(reader: ReadMapFile): void {
  read = reader;
}

const refreshes = new Set<(folder: string) => void>();

/** Lets maps that drew nothing where tiles were missing draw them, now that they are in a folder. */
export function notifyNewMapFiles(folder: string): void {
  for (const refresh of refreshes) refresh(folder);
}

/** Draws the sources of a map again whose files came after it. */
export function followMapFiles(map: LibraryMap): void {
  const refresh = (folder: string) => {
    // A picture that is being drawn would take longer with more tiles.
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

/** The style itself, or what the file holds that it names. */
export async function readStyle(style: string): Promise<string> {
  if (!style.startsWith(FILE)) return style;
  const content = await read(style.slice(FILE.length));
  if (!content) throw new Error(`There is no ${style}`);
  return new TextDecoder().decode(content);
}

export const toOwnScheme: RequestTransformFunction = (url) =>
  url.startsWith(FILE) ? { url: `${OWN_SCHEME}://${url.slice(FILE.length)}` } : undefined;

/**
 * Tiles with nothing on them are left out of the map data, so a missing one is empty. Where a tile
 * can't be read, the map shows what the next larger one knows of its area.
 */
export const serveFile: AddProtocolAction = async ({ url }) => {
  const data = await read(url.slice(`${OWN_SCHEME}://`.length));
  return { data: data ?? new ArrayBuffer(0) };
};

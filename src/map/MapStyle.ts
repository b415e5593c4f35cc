import type { MapLayer } from './MapLayer';
import { MapserverManager } from './MapserverManager';

/** The tile sources in the order of the document, with the highest zoom that each has tiles for. */
const MAX_ZOOMS = {
  countries: 5,
  bathymetry: 4,
  water: 5,
  urban: 5,
  raster: 4,
  states: 6,
  mountains: 6,
  marine: 5,
  custom: 6,
};

/** The style document of a map: the installed tiles and the layers to draw of them. */
export class MapStyle {
  readonly version = 8;
  readonly sources = Object.fromEntries(
    Object.entries(MAX_ZOOMS).map(([name, maxzoom]) => [name, getSource(name, maxzoom)]),
  );
  layers: readonly MapLayer[] = [];

  toJSON() {
    return { version: this.version, sources: this.sources, layers: this.layers.filter(hasColors) };
  }
}

function getSource(name: string, maxzoom: number) {
  const tiles = `${MapserverManager.getMapdataUrl()}/${name}${MapserverManager.getFilenameSchema()}`;
  if (name === 'raster') return { type: 'raster', tiles: [`${tiles}.webp`], maxzoom, tileSize: 256 };
  // The id of each area is its own code, by which games colour countries.
  const promoteId = name === 'countries' ? { promoteId: 'GU_A3' } : {};
  return { type: 'vector', tiles: [`${tiles}.pbf`], maxzoom, ...promoteId };
}

/**
 * Whether the layer has a colour: some looks have none for outlines, and an empty one would make the whole style
 * invalid.
 */
function hasColors({ paint }: MapLayer): boolean {
  return !Object.values(paint ?? {}).includes('');
}

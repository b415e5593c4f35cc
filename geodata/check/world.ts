import { readFileSync } from 'node:fs';
import { VectorTile, type VectorTileFeature } from '@mapbox/vector-tile';
import { unzipSync } from 'fflate';
import { PbfReader } from 'pbf';
import { staticClasses } from '@/data/DatabaseManager';
import { databases } from '@/data/databases';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { OutlineRecord, STATIC_SCHEMA_VERSION } from '@/data/static/schemas';
import { type DataClass, type DataRecord, openDatabase } from '@/platform/database';

// Reads the packaged files as the app does.

const packaged = new URL('../../packaged/', import.meta.url);
export const readPackaged = (name: string) => readFileSync(new URL(name, packaged));

function openPackaged(name: string, classes: readonly DataClass<DataRecord>[]) {
  const file = new Uint8Array(readPackaged(name)).buffer;
  return openDatabase({ classes, schemaVersion: STATIC_SCHEMA_VERSION, file });
}
const world = await openPackaged('StaticData', staticClasses());
databases.staticRealm = world;
databases.outlines = await openPackaged('StaticOutlines', [OutlineRecord]);

export const topics = world.all(QVStaticTopic).items;
export const categories = world.all(QVStaticCategory).items;
export const locations = world.all(QVStaticLocation).items;

export type Ring = { x: number; y: number }[];
export interface Shape {
  properties: VectorTileFeature['properties'];
  rings: Ring[];
}

const archives = new Map<string, Record<string, Uint8Array>>();

function openArchive(source: string) {
  const open = archives.get(source) ?? unzipSync(readPackaged(`mapdata/${source}.zip`));
  archives.set(source, open);
  return open;
}

/** The addresses ("z/x/y") of a source's tiles at one zoom level. */
export const tilesOf = (source: string, zoom: number) =>
  Object.keys(openArchive(source))
    .filter((name) => name.startsWith(`${zoom}/`))
    .map((name) => name.replace('.pbf', ''));

export function readShapes(source: string, address: string, layerName = source): Shape[] {
  const tile = openArchive(source)[`${address}.pbf`];
  const layer = tile && new VectorTile(new PbfReader(tile)).layers[layerName];
  if (!layer) return [];
  return Array.from({ length: layer.length }, (_, i) => {
    const feature = layer.feature(i);
    return { properties: feature.properties, rings: feature.loadGeometry() };
  });
}

/** The properties of all shapes of a layer, each once. */
export function readProperties(source: string, layerName: string, zoom: number) {
  const found = new Map<string, Shape['properties']>();
  for (const address of tilesOf(source, zoom)) {
    for (const { properties } of readShapes(source, address, layerName)) {
      found.set(JSON.stringify(properties), properties);
    }
  }
  return [...found.values()];
}

/** Finds a point at a zoom level: the tile's address and the position in the tile. */
export function toTile(lat: number, lng: number, zoom: number) {
  const size = 2 ** zoom;
  const sine = Math.sin((lat * Math.PI) / 180);
  const x = (lng / 360 + 0.5) * size;
  const y = (0.5 - (0.25 * Math.log((1 + sine) / (1 - sine))) / Math.PI) * size;
  const address = `${zoom}/${Math.floor(x)}/${Math.floor(y)}`;
  return { address, point: { x: (x % 1) * 4096, y: (y % 1) * 4096 } };
}

export function isInside({ x, y }: Ring[number], rings: Ring[]) {
  let odd = false;
  for (const ring of rings) {
    for (let i = 1; i < ring.length; i++) {
      const [a, b] = [ring[i - 1], ring[i]];
      if (a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) odd = !odd;
    }
  }
  return odd;
}

/** The shapes under a point. */
export function shapesAt(source: string, lat: number, lng: number, zoom: number) {
  const { address, point } = toTile(lat, lng, zoom);
  return readShapes(source, address).filter(({ rings }) => isInside(point, rings));
}

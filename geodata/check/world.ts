import { readFileSync } from 'node:fs';
import { VectorTile, type VectorTileFeature } from '@mapbox/vector-tile';
import { unzipSync } from 'fflate';
import { PbfReader } from 'pbf';
import { DatabaseManager, staticClasses } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { QVStaticTopic } from '@/data/static/QVStaticTopic';
import { STATIC_SCHEMA_VERSION } from '@/data/static/schemas';
import { openDatabase } from '@/platform/database';

// What the app ships, as the app reads it.

const packaged = new URL('../../packaged/', import.meta.url);
export const readPackaged = (name: string) => readFileSync(new URL(name, packaged));

const bytes = readPackaged('StaticData');
DatabaseManager.staticRealm = await openDatabase({
  classes: staticClasses(),
  schemaVersion: STATIC_SCHEMA_VERSION,
  file: bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.byteLength) as ArrayBuffer,
});

export const topics = DatabaseManager.staticRealm.all(QVStaticTopic).items;
export const categories = DatabaseManager.staticRealm.all(QVStaticCategory).items;
export const locations = DatabaseManager.staticRealm.all(QVStaticLocation).items;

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

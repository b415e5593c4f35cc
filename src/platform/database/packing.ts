import { type Database, ObjectDatabase } from './database';
import { DatabaseError } from './errors';
import { join, packColumn, unpackColumn } from './packedColumns';
import type { Column, Table } from './table';

// A packed file contains the size of its header, the header as JSON, and the columns of all classes. A column is read
// when one of its values is first needed, so unused languages cost nothing.

interface Header {
  readonly schemaVersion: number;
  /** The size of all columns together. */
  readonly size: number;
  readonly classes: readonly PackedClass[];
}

interface PackedClass {
  readonly name: string;
  readonly count: number;
  /** Where each field's column begins and ends, counted from the end of the header. */
  readonly columns: Readonly<Record<string, readonly [start: number, end: number]>>;
}

/** Writes a database to a file that can't be changed afterwards. */
export function pack(database: Database): ArrayBuffer {
  if (!(database instanceof ObjectDatabase)) throw new TypeError('This is no open database.');
  const tables = [...database.tables.values()];
  const places = new Map(tables.flatMap(({ records }) => records.map((record, place) => [record, place])));
  const toPlaces = (linked: unknown): unknown =>
    Array.isArray(linked) ? linked.map(toPlaces) : (places.get(Object(linked)) ?? null);

  const parts: Uint8Array[] = [];
  let size = 0;
  const classes = tables.map((table): PackedClass => {
    const columns = table.columns.map((column, at) => {
      const values = table.valuesOf(at);
      const part = packColumn(column, column.target ? values.map(toPlaces) : values);
      const start = size;
      size += part.length;
      parts.push(part);
      return [column.name, [start, size]];
    });
    return { name: table.schema.name, count: table.records.length, columns: Object.fromEntries(columns) };
  });
  const header: Header = { schemaVersion: database.schemaVersion, size, classes };
  const headerBytes = new TextEncoder().encode(JSON.stringify(header));
  const headerSize = new Uint8Array(Uint32Array.of(headerBytes.length).buffer);
  return join([headerSize, headerBytes, ...parts]).buffer;
}

/** Loads a packed file into an empty database. */
export function unpack(database: ObjectDatabase, file: ArrayBuffer): void {
  const { header, columns } = open(file);
  if (header.schemaVersion > database.schemaVersion) {
    throw new DatabaseError('newerVersion', 'The file belongs to a newer version of the app.');
  }
  for (const packed of header.classes) {
    const table = database.tables.get(packed.name);
    table?.fill(packed.count, readerOf(table, packed, columns));
  }
  database.refuseWrites('The database is only read.');
}

function open(file: ArrayBuffer): { header: Header; columns: Uint8Array } {
  try {
    const start = 4 + new DataView(file).getUint32(0, true);
    const header: Header = JSON.parse(new TextDecoder().decode(new Uint8Array(file, 4, start - 4)));
    if (file.byteLength !== start + header.size) throw new Error('It has the wrong size.');
    return { header, columns: new Uint8Array(file, start) };
  } catch (error) {
    throw new DatabaseError('damaged', 'The file is damaged.', error);
  }
}

function readerOf(table: Table, packed: PackedClass, bytes: Uint8Array) {
  const openColumn = (column: Column): ((place: number) => unknown) => {
    const range = packed.columns[column.name];
    // The file was written before this field existed.
    if (!range) return () => column.initial;
    const read = unpackColumn(column, bytes.subarray(...range), packed.count);
    if (!column.target) return read;
    const { records } = table.database.tableNamed(column.target);
    return (place) => {
      const linked = read(place);
      if (Array.isArray(linked)) return Object.freeze(linked.map((each) => records[each]));
      return typeof linked === 'number' ? records[linked] : null;
    };
  };
  const open: ((place: number) => unknown)[] = [];
  return (column: number, place: number): unknown => {
    open[column] ??= openColumn(table.columns[column]);
    return open[column](place);
  };
}

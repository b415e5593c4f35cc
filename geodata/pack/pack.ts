import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { OutlineRecord, STATIC_RECORDS, STATIC_SCHEMA_VERSION } from '@/data/static/schemas';
import { type DataClass, type DataRecord, openDatabase, pack } from '@/platform/database';

// Writes packaged/StaticData, its version text and packaged/StaticOutlines from the records that the build left in
// geodata/records.

type Row = Record<string, unknown>;

const LINKS = new Set(['topic', 'dependentLocation', 'countryLocation', 'capitalLocation']);
const LISTS = new Set(['categories', 'locations']);

const readRows = (name: string): Row[] =>
  JSON.parse(readFileSync(new URL(`../records/${name}.json`, import.meta.url), 'utf8'));

const classes: readonly DataClass<DataRecord>[] = STATIC_RECORDS;
const database = await openDatabase({ classes, schemaVersion: STATIC_SCHEMA_VERSION });
const outlines = await openDatabase({ classes: [OutlineRecord], schemaVersion: STATIC_SCHEMA_VERSION });
const tables = classes.map((Class) => ({ Class, rows: readRows(Class.schema.name) }));
const empty = tables.find(({ rows }) => rows.length === 0);
if (empty) throw new Error(`No records of ${empty.Class.schema.name}: first run the step that writes them`);

database.write(() => {
  // Records may refer to later ones, so references are set after all records exist.
  const records = new Map<unknown, object>();
  for (const { Class, rows } of tables) {
    for (const row of rows) {
      const { boundary, ...others } = row;
      if (Array.isArray(boundary) && boundary.length > 0)
        outlines.write(() =>
          outlines.create(OutlineRecord, { uuid: String(row.uuid), boundary: Float32Array.from(boundary) }),
        );
      const values = Object.entries(others).filter(([field]) => !LINKS.has(field) && !isList(field, row));
      records.set(row[Class.schema.primaryKey], database.create(Class, Object.fromEntries(values)));
    }
  }
  const target = (id: unknown) => {
    const record = records.get(id);
    if (!record) throw new Error(`No record ${id}`);
    return record;
  };
  for (const { Class, rows } of tables) {
    for (const row of rows) {
      for (const [field, value] of Object.entries(row)) {
        const record = target(row[Class.schema.primaryKey]);
        if (LINKS.has(field) && value) Reflect.set(record, field, target(value));
        else if (isList(field, row)) Reflect.set(record, field, (row[field] as unknown[]).map(target));
      }
    }
  }
});

function isList(field: string, row: Row) {
  return LISTS.has(field) && Array.isArray(row[field]);
}

const file = new Uint8Array(pack(database));
writeFileSync(new URL('../../packaged/StaticData', import.meta.url), file);
writeFileSync(new URL('../../packaged/StaticOutlines', import.meta.url), new Uint8Array(pack(outlines)));
const version = createHash('sha256').update(file).digest('hex').slice(0, 12);
writeFileSync(new URL('../../packaged/staticdataversion', import.meta.url), `${version}\n`);
console.log(`  StaticData ${(file.length / 1e6).toFixed(2)} MB, version ${version}`);

import type { DataClass, DataRecord } from './dataClass';
import { toStored } from './fields';

/**
 * Gives the part of an outside row that may change a record: known fields with values of the right type. Dates may be
 * written as in JSON. Links are never accepted.
 */
export function accept<R extends DataRecord>(Class: DataClass<R>, row: unknown): Partial<R> {
  if (typeof row !== 'object' || row === null) return {};
  const given = new Map(Object.entries(row));
  const values = Object.entries(Class.schema.fields).flatMap(([name, field]) => {
    const value = given.get(name);
    if (value === undefined || (value === null && !field.canBeEmpty)) return [];
    const stored = toStored(
      field,
      field.kind === 'date' && typeof value === 'string' ? new Date(value) : value,
    );
    return stored === undefined || field.target ? [] : [[name, stored]];
  });
  // Each value has been checked by its field, so the types are right.
  return Object.fromEntries(values) as Partial<R>;
}

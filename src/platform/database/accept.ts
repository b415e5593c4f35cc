import type { DataClass, DataRecord } from './dataClass';
import { toStored } from './fields';

/**
 * What a row from outside may change: known fields with values of the right type, nothing else.
 * Dates may come as JSON writes them. Links never come from outside.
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
  // Each value was checked against the field that gives the property its type.
  return Object.fromEntries(values) as Partial<R>;
}

import { isValidElement } from 'react';

/**
 * Compares two values field by field. Screens make new records for their markers at each render, and only the changed
 * ones are drawn again. React elements are equal if they have the same type and the same props.
 */
export function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  if (isValidElement(a) && isValidElement(b)) {
    return a.type === b.type && a.key === b.key && isSame(a.props, b.props);
  }
  const fields = Object.entries(b);
  const others = Object.entries(a);
  return (
    fields.length === others.length &&
    fields.every(([name, value], i) => name === others[i][0] && isSame(others[i][1], value))
  );
}

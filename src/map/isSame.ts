import { isValidElement } from 'react';

/**
 * Whether two values say the same, field by field. Screens make the records of their markers anew at each drawing; by
 * this only the changed ones are drawn again. Views are the same when they are of one kind and have the same props.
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

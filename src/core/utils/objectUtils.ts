/** Gives an independent copy of a record or list, without values that JSON can't hold. */
function deepCopy<T>(value: T): T {
  return JSON.parse(JSON.stringify(value));
}

export const objectUtils = { deepCopy };

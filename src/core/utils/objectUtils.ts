/** An independent copy of a plain record or list; what JSON doesn't know is left out. */
function deepCopy<T>(value: T): T {
  return JSON.parse(JSON.stringify(value));
}

export const objectUtils = { deepCopy };

import type { Column } from './table';

/**
 * Writes the values of one field for a packed file. 32-bit numbers are written as bytes, all others as JSON. Links are
 * written as the places of their records.
 */
export function packColumn({ kind }: Column, values: readonly unknown[]): Uint8Array {
  if (kind === 'float') return bytesOf(Float32Array.from(values, (value) => Number(value ?? Number.NaN)));
  if (kind !== 'floats') {
    const plain = values.map((value) => (value instanceof Date ? value.getTime() : value));
    return new TextEncoder().encode(JSON.stringify(plain));
  }
  const lists = values.map((value) => (value instanceof Float32Array ? value : new Float32Array()));
  const packed = lists.map((list) => {
    const onGrid = packGrid(list);
    return onGrid
      ? { bytes: onGrid, head: onGrid.length + ON_GRID }
      : { bytes: packFloats(list), head: list.length };
  });
  return join([bytesOf(Uint32Array.from(packed, ({ head }) => head)), ...packed.map(({ bytes }) => bytes)]);
}

/** Gives a function that reads the value at a place. Lists of numbers are unpacked only then. */
export function unpackColumn({ kind }: Column, bytes: Uint8Array, count: number): (place: number) => unknown {
  if (kind === 'float') {
    const numbers = new Float32Array(bytes.slice().buffer);
    return (place) => (Number.isNaN(numbers[place]) ? null : numbers[place]);
  }
  if (kind === 'floats') {
    const heads = new Uint32Array(bytes.slice(0, count * 4).buffer);
    const ends = new Uint32Array(count);
    let end = count * 4;
    heads.forEach((head, place) => {
      end += head >= ON_GRID ? head - ON_GRID : head * 4;
      ends[place] = end;
    });
    return (place) => {
      const content = bytes.subarray(place === 0 ? count * 4 : ends[place - 1], ends[place]);
      return heads[place] >= ON_GRID ? unpackGrid(content) : unpackFloats(content);
    };
  }
  const values: unknown = JSON.parse(new TextDecoder().decode(bytes));
  if (!Array.isArray(values)) throw new Error('A packed column is damaged.');
  if (kind === 'date') return (place) => (values[place] === null ? null : new Date(values[place]));
  return kind === 'texts' ? (place) => Object.freeze(values[place]) : (place) => values[place];
}

/**
 * Marks a list written by `packGrid`: it is added to the list's size. The first value then is the number of numbers.
 */
const ON_GRID = 2 ** 31;
/** Steps of the grid per degree. */
const GRID = 1024;

/**
 * Writes an outline whose points lie on a grid. It stores the difference to the point before in as few bytes as
 * possible, with seven bits each. Gives null when a number isn't on the grid.
 */
function packGrid(numbers: Float32Array): Uint8Array | null {
  const steps = Int32Array.from(numbers, (number) => number * GRID);
  if (steps.some((step, at) => !Object.is(Math.fround(step / GRID), numbers[at]))) return null;
  const bytes: number[] = [];
  steps.forEach((step, at) => {
    const difference = at < 2 ? step : (step - steps[at - 2]) | 0;
    // The sign is stored in the lowest bit, so that small differences need few bytes.
    let rest = ((difference << 1) ^ (difference >> 31)) >>> 0;
    for (; rest > 127; rest >>>= 7) bytes.push((rest & 127) | 128);
    bytes.push(rest);
  });
  return Uint8Array.from(bytes);
}

function unpackGrid(bytes: Uint8Array): Float32Array {
  let length = 0;
  for (const byte of bytes) if (byte < 128) length++;
  const numbers = new Float32Array(length);
  let [before, last] = [0, 0];
  let next = 0;
  for (let at = 0; at < length; at++) {
    let code = 0;
    for (let shift = 0; ; shift += 7) {
      const byte = bytes[next++];
      code |= (byte & 127) << shift;
      if (byte < 128) break;
    }
    const step = (before + ((code >>> 1) ^ -(code & 1))) | 0;
    [before, last] = [last, step];
    numbers[at] = step / GRID;
  }
  return numbers;
}

/**
 * Writes an outline whose points don't lie on the grid. Neighbouring points are close together, so the difference to
 * the point before is stored, sorted by the significance of the bytes. That compresses to half the size of the plain
 * numbers.
 */
function packFloats(numbers: Float32Array): Uint8Array {
  const bits = new Int32Array(numbers.slice().buffer);
  const { length } = bits;
  const bytes = new Uint8Array(length * 4);
  for (let at = 0; at < length; at++) {
    const difference = at < 2 ? bits[at] : (bits[at] - bits[at - 2]) | 0;
    // The sign is stored in the lowest bit, so that small differences have small bytes.
    const code = (difference << 1) ^ (difference >> 31);
    for (let byte = 0; byte < 4; byte++) bytes[byte * length + at] = code >>> (byte * 8);
  }
  return bytes;
}

function unpackFloats(bytes: Uint8Array): Float32Array {
  const length = bytes.length / 4;
  const bits = new Int32Array(length);
  for (let at = 0; at < length; at++) {
    const code =
      bytes[at] | (bytes[length + at] << 8) | (bytes[2 * length + at] << 16) | (bytes[3 * length + at] << 24);
    const difference = (code >>> 1) ^ -(code & 1);
    bits[at] = at < 2 ? difference : bits[at - 2] + difference;
  }
  return new Float32Array(bits.buffer);
}

function bytesOf(numbers: Float32Array | Uint32Array): Uint8Array {
  return new Uint8Array(numbers.buffer);
}

export function join(parts: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const whole = new Uint8Array(parts.reduce((size, part) => size + part.length, 0));
  let end = 0;
  for (const part of parts) {
    whole.set(part, end);
    end += part.length;
  }
  return whole;
}

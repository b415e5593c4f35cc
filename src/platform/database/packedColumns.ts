import type { Column } from './table';

/**
 * How a packed file writes the values of one field. Numbers of 32 bits are written as bytes, everything else
 * as JSON. Links come and go as the places of their records.
 */
export function packColumn({ kind }: Column, values: readonly unknown[]): Uint8Array {
  if (kind === 'float') return bytesOf(Float32Array.from(values, (value) => Number(value ?? Number.NaN)));
  if (kind !== 'floats') {
    const plain = values.map((value) => (value instanceof Date ? value.getTime() : value));
    return new TextEncoder().encode(JSON.stringify(plain));
  }
  const lists = values.map((value) => (value instanceof Float32Array ? value : new Float32Array()));
  return join([bytesOf(Uint32Array.from(lists, (list) => list.length)), ...lists.map(packFloats)]);
}

/** Gives the value at a place. Lists of numbers stay packed until then. */
export function unpackColumn({ kind }: Column, bytes: Uint8Array, count: number): (place: number) => unknown {
  if (kind === 'float') {
    const numbers = new Float32Array(bytes.slice().buffer);
    return (place) => (Number.isNaN(numbers[place]) ? null : numbers[place]);
  }
  if (kind === 'floats') {
    const lengths = new Uint32Array(bytes.slice(0, count * 4).buffer);
    const starts = new Uint32Array(count);
    let start = count * 4;
    lengths.forEach((length, place) => {
      starts[place] = start;
      start += length * 4;
    });
    return (place) => unpackFloats(bytes.subarray(starts[place], starts[place] + lengths[place] * 4));
  }
  const values: unknown = JSON.parse(new TextDecoder().decode(bytes));
  if (!Array.isArray(values)) throw new Error('A packed column is damaged.');
  if (kind === 'date') return (place) => (values[place] === null ? null : new Date(values[place]));
  return kind === 'texts' ? (place) => Object.freeze(values[place]) : (place) => values[place];
}

/**
 * The points of an outline lie close together, so each number is written as the difference of its bits to
 * those of the number before the last: latitude to latitude. Sorted by significance the bytes then repeat
 * so much that they deflate to half of what the plain numbers would take.
 */
function packFloats(numbers: Float32Array): Uint8Array {
  const bits = new Int32Array(numbers.slice().buffer);
  const { length } = bits;
  const bytes = new Uint8Array(length * 4);
  for (let at = 0; at < length; at++) {
    const difference = at < 2 ? bits[at] : (bits[at] - bits[at - 2]) | 0;
    // The sign goes to the lowest bit, so that small differences have small bytes.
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

import { inflateSync } from 'fflate';
import type { ZippedFile } from './zipArchive';

/**
 * Neighbouring files of an unpacked archive, stored as one: thousands of small files then write fifty times as
 * fast. They stay deflated until somebody reads them.
 */
export interface Bundle {
  /** Sorted. */
  readonly names: readonly string[];
  /** Where each file ends in `bytes`. */
  readonly ends: readonly number[];
  readonly inflatedSizes: readonly (number | null)[];
  readonly bytes: ArrayBuffer;
}

/** Small enough to read in no time, large enough to keep them few. */
const BUNDLE_SIZE = 64 * 1024;

export function* toBundles(files: readonly ZippedFile[]): Generator<Bundle> {
  const sorted = [...files].sort((a, b) => (a.name < b.name ? -1 : 1));
  let from = 0;
  let size = 0;
  for (let to = 1; to <= sorted.length; to++) {
    size += sorted[to - 1].bytes.length;
    if (size < BUNDLE_SIZE && to < sorted.length) continue;
    yield toBundle(sorted.slice(from, to), size);
    from = to;
    size = 0;
  }
}

function toBundle(files: readonly ZippedFile[], size: number): Bundle {
  const bytes = new Uint8Array(size);
  const ends: number[] = [];
  let end = 0;
  for (const file of files) {
    bytes.set(file.bytes, end);
    end += file.bytes.length;
    ends.push(end);
  }
  return {
    names: files.map((file) => file.name),
    ends,
    inflatedSizes: files.map((file) => file.inflatedSize),
    bytes: bytes.buffer,
  };
}

/** A file of the bundle, or null. */
export function readFromBundle(
  { names, ends, inflatedSizes, bytes }: Bundle,
  name: string,
): ArrayBuffer | null {
  const at = names.indexOf(name);
  if (at < 0) return null;
  const start = at === 0 ? 0 : ends[at - 1];
  const size = inflatedSizes[at];
  if (size === null) return bytes.slice(start, ends[at]);
  const content = new ArrayBuffer(size);
  inflateSync(new Uint8Array(bytes, start, ends[at] - start), { out: new Uint8Array(content) });
  return content;
}

import { inflateSync } from 'fflate';
import type { ZippedFile } from './zipArchive';

/**
 * Several neighbouring files of an archive, stored together: writing thousands of small files one by one takes fifty
 * times as long. They stay compressed until they are read.
 */
export interface Bundle {
  /** In ascending order. */
  readonly names: readonly string[];
  /** The end of each file in `bytes`. */
  readonly ends: readonly number[];
  readonly inflatedSizes: readonly (number | null)[];
  readonly bytes: ArrayBuffer;
}

/** Chromium stores larger values in files of their own, which takes three times as long to read. */
const BUNDLE_SIZE = 48 * 1024;

/** Divides files into bundles. A large file gets its own. */
export function groupFiles(files: readonly ZippedFile[]): ZippedFile[][] {
  const groups: ZippedFile[][] = [];
  let size = Number.POSITIVE_INFINITY;
  for (const file of [...files].sort((a, b) => (a.name < b.name ? -1 : 1))) {
    size += file.bytes.length;
    if (size > BUNDLE_SIZE) {
      groups.push([]);
      size = file.bytes.length;
    }
    groups.at(-1)?.push(file);
  }
  return groups;
}

export function toBundle(files: readonly ZippedFile[]): Bundle {
  const bytes = new Uint8Array(files.reduce((size, file) => size + file.bytes.length, 0));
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

/** Gives a file of the bundle, or null. */
export function readFromBundle(
  { names, ends, inflatedSizes, bytes }: Bundle,
  name: string,
): ArrayBuffer | null {
  const at = names.indexOf(name);
  if (at < 0) return null;
  const start = at === 0 ? 0 : ends[at - 1];
  const content = new Uint8Array(bytes, start, ends[at] - start);
  return unpackFile({ name, inflatedSize: inflatedSizes[at], bytes: content });
}

/** Gives a copy of a file's content. */
export function unpackFile({ inflatedSize, bytes }: ZippedFile): ArrayBuffer {
  if (inflatedSize === null) return bytes.slice().buffer;
  const content = new ArrayBuffer(inflatedSize);
  inflateSync(bytes, { out: new Uint8Array(content) });
  return content;
}

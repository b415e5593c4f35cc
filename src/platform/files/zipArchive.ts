/** A file inside a zip archive. */
export interface ZippedFile {
  readonly name: string;
  /** The uncompressed size, or null when the file isn't compressed. */
  readonly inflatedSize: number | null;
  readonly bytes: Uint8Array<ArrayBuffer>;
}

const END_SIGNATURE = 0x06054b50;
const END_SIZE = 22;
const ENTRY_SIGNATURE = 0x02014b50;
const ENTRY_SIZE = 46;
const LOCAL_SIGNATURE = 0x04034b50;
const LOCAL_HEADER_SIZE = 30;
/** The flag of files whose sizes are stored behind them. */
const SIZES_FOLLOW = 8;
const STORED = 0;
const DEFLATED = 8;

/**
 * Lists the files of an archive, without folders and without unpacking them. Throws when the archive is damaged or
 * incomplete.
 */
export function readZip(archive: ArrayBuffer): ZippedFile[] {
  const view = new DataView(archive);
  const end = findEnd(view);
  const count = view.getUint16(end + 10, true);
  const decoder = new TextDecoder();
  const files: ZippedFile[] = [];
  let entry = view.getUint32(end + 16, true);
  for (let number = 0; number < count; number++) {
    if (view.getUint32(entry, true) !== ENTRY_SIGNATURE) throw new Error('The archive is damaged.');
    const method = view.getUint16(entry + 10, true);
    const size = view.getUint32(entry + 20, true);
    const nameSize = view.getUint16(entry + 28, true);
    const header = view.getUint32(entry + 42, true);
    const name = decoder.decode(new Uint8Array(archive, entry + ENTRY_SIZE, nameSize));
    if (!name.endsWith('/')) {
      if (method !== STORED && method !== DEFLATED) throw new Error(`"${name}" is packed in an unknown way.`);
      const start =
        header + LOCAL_HEADER_SIZE + view.getUint16(header + 26, true) + view.getUint16(header + 28, true);
      files.push({
        name,
        inflatedSize: method === DEFLATED ? view.getUint32(entry + 24, true) : null,
        bytes: new Uint8Array(archive, start, size),
      });
    }
    entry += ENTRY_SIZE + nameSize + view.getUint16(entry + 30, true) + view.getUint16(entry + 32, true);
  }
  return files;
}

/**
 * Reads the file that begins at `start`, in an archive of which `limit` bytes have arrived. Gives null when it hasn't
 * arrived completely, or can only be found with the archive's directory.
 */
export function readNextFile(
  archive: ArrayBuffer,
  start: number,
  limit: number,
): { file: ZippedFile; end: number } | null {
  if (start + LOCAL_HEADER_SIZE > limit) return null;
  const view = new DataView(archive, start);
  if (view.getUint32(0, true) !== LOCAL_SIGNATURE || view.getUint16(6, true) & SIZES_FOLLOW) return null;
  const method = view.getUint16(8, true);
  const size = view.getUint32(18, true);
  const nameSize = view.getUint16(26, true);
  const content = start + LOCAL_HEADER_SIZE + nameSize + view.getUint16(28, true);
  const end = content + size;
  if (end > limit) return null;
  const name = new TextDecoder().decode(new Uint8Array(archive, start + LOCAL_HEADER_SIZE, nameSize));
  const inflatedSize = method === DEFLATED ? view.getUint32(22, true) : null;
  return { file: { name, inflatedSize, bytes: new Uint8Array(archive, content, size) }, end };
}

/** Finds the archive's directory from the end of the file, where a comment may follow. */
function findEnd(view: DataView): number {
  const longestComment = 0xffff;
  const first = Math.max(0, view.byteLength - END_SIZE - longestComment);
  for (let at = view.byteLength - END_SIZE; at >= first; at--) {
    if (view.getUint32(at, true) === END_SIGNATURE) return at;
  }
  throw new Error('This is no whole zip archive.');
}

import { readNextFile, type ZippedFile } from './zipArchive';

/**
 * An archive on its way. Each file can be read as soon as it is here, long before the archive is whole. A folder is
 * complete when the next one begins: the map's archives hold one zoom level after the other.
 */
export class ArrivingZip {
  private readonly files = new Map<string, ZippedFile>();
  private readonly folders = new Set<string>();
  private newestFolder = '';
  /** Where the next file begins. */
  private next = 0;
  private isOver = false;
  private waiting: (() => void)[] = [];

  /** Takes in what has come: the beginning of `bytes`, up to `end`. */
  grow(bytes: ArrayBuffer, end: number): void {
    for (;;) {
      const found = readNextFile(bytes, this.next, end);
      if (!found) break;
      this.next = found.end;
      this.files.set(found.file.name, found.file);
      this.newestFolder = topFolder(found.file.name);
      this.folders.add(this.newestFolder);
    }
    this.wake();
  }

  /** Nothing more will come. A whole archive tells all its files. */
  finish(files: readonly ZippedFile[]): void {
    for (const file of files) this.files.set(file.name, file);
    this.isOver = true;
    this.wake();
  }

  /** Waits for a file. Null if the archive holds none of that name, or breaks off before it. */
  async find(name: string): Promise<ZippedFile | null> {
    const folder = topFolder(name);
    const isPassed = () => this.folders.has(folder) && this.newestFolder !== folder;
    while (!this.files.has(name) && !this.isOver && !isPassed())
      await new Promise<void>((resolve) => {
        this.waiting.push(resolve);
      });
    return this.files.get(name) ?? null;
  }

  private wake(): void {
    const { waiting } = this;
    this.waiting = [];
    for (const goOn of waiting) goOn();
  }
}

const topFolder = (name: string) => name.slice(0, name.indexOf('/'));

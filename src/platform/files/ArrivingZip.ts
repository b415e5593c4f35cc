import { readNextFile, type ZippedFile } from './zipArchive';

/**
 * A zip archive that is being downloaded. Each file can be read as soon as it has arrived. A folder is complete when
 * the next one begins, because the map's archives contain one zoom level after the other.
 */
export class ArrivingZip {
  /** Whether the download has ended. */
  isOver = false;
  private readonly files = new Map<string, ZippedFile>();
  private readonly folders = new Set<string>();
  private newestFolder = '';
  /** The position of the next file. */
  private next = 0;
  private waiting: (() => void)[] = [];

  /** Finds the files in the bytes that have arrived. `end` is their number. */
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

  /** Ends the download. `files` are all files of the complete archive, or none when it failed. */
  finish(files: readonly ZippedFile[]): void {
    for (const file of files) this.files.set(file.name, file);
    this.isOver = true;
    this.wake();
  }

  /** Waits for a file. Gives null when the archive doesn't contain it, or ends before it. */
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

import { BrowserFiles } from './files/BrowserFiles';

/**
 * The app's own files in the documents folder, and the packaged files that come with the app. Paths of documents are
 * absolute and begin with `documentsFolder`; packaged files have paths within the package. When a call fails, for
 * example because the disk is full, nothing has changed.
 */
export interface Files {
  readonly documentsFolder: string;

  /** Whether there is a file or an unpacked archive at this path. */
  exists(path: string): Promise<boolean>;
  /** Gives null when there is no such file. */
  read(path: string): Promise<ArrayBuffer | null>;
  /** Gives null when there is no such file. */
  readText(path: string): Promise<string | null>;
  /** Replaces an existing file. */
  write(path: string, content: string | ArrayBuffer): Promise<void>;
  /** Deletes a file, or all whose paths begin with this folder. Does nothing when there is none. */
  delete(path: string): Promise<void>;
  /** The names of the files, archives and folders in a folder. */
  list(folder: string): Promise<string[]>;

  /** Fails when there is no such packaged file. */
  readPackaged(path: string): Promise<ArrayBuffer>;
  /** Always reads the file of the newest package, so that versions can be compared. */
  readPackagedText(path: string): Promise<string>;
  /**
   * Unpacks a packaged zip archive and reports the progress from 0 to 1. The folder replaces an existing one when it is
   * complete. Until then its files can be read as they arrive, and reading waits for them. They can't be changed;
   * unpack the archive again instead.
   */
  unzipPackaged(archive: string, folder: string, onProgress?: (fraction: number) => void): Promise<void>;
}

export const files: Files = new BrowserFiles();

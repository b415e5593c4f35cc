import { BrowserFiles } from './files/BrowserFiles';

export interface FileEntry {
  readonly name: string;
  readonly path: string;
  readonly kind: 'file' | 'folder';
  /** Milliseconds since 1970. */
  readonly modified: number;
}

/**
 * The documents folder, where the app keeps its own files, and the packaged files that come with the app.
 * Documents have absolute paths below `documentsFolder`; packaged files are named from the package's root.
 * A failing call leaves everything as it was, a full disk included.
 */
export interface Files {
  readonly documentsFolder: string;

  exists(path: string): Promise<boolean>;
  /** Null if there is no such file. */
  read(path: string): Promise<ArrayBuffer | null>;
  /** Null if there is no such file. */
  readText(path: string): Promise<string | null>;
  /** Replaces an earlier file and makes missing folders. */
  write(path: string, content: string | ArrayBuffer | Uint8Array<ArrayBuffer>): Promise<void>;
  /** A file, or a folder with all that it holds. What isn't there needs no deletion. */
  delete(path: string): Promise<void>;
  /** Moves a file or a whole folder at once. Fails if the new name is taken. */
  rename(path: string, newPath: string): Promise<void>;
  /** What lies directly in a folder, by name. Nothing if there is no such folder. */
  list(folder: string): Promise<FileEntry[]>;
  /** `backup: false` keeps the folder out of the device's own backup; browsers have none. */
  makeFolder(path: string, options?: { backup: boolean }): Promise<void>;

  /** Fails if the package has no such file. */
  readPackaged(path: string): Promise<ArrayBuffer>;
  /** Always that of the newest package, so that versions can be compared. */
  readPackagedText(path: string): Promise<string>;
  copyPackaged(path: string, newPath: string): Promise<void>;
  /**
   * Unpacks a packaged zip archive, telling the progress from 0 to 1. The folder appears when it is whole and
   * replaces an earlier one. Until then its files can be read as they come; reading waits for them. They are only read:
   * to change one, unpack again.
   */
  unzipPackaged(archive: string, folder: string, onProgress?: (fraction: number) => void): Promise<void>;
}

export const files: Files = new BrowserFiles();

import { BrowserFiles } from './files/BrowserFiles';

export interface FileEntry {
  readonly name: string;
  readonly path: string;
  readonly kind: 'file' | 'folder';
  /** Milliseconds since 1970. */
  readonly modified: number;
}

/**
 * The app's own files in the documents folder, and the packaged files that come with the app. Paths of documents are
 * absolute and begin with `documentsFolder`; packaged files have paths within the package. When a call fails, for
 * example because the disk is full, nothing has changed.
 */
export interface Files {
  readonly documentsFolder: string;

  exists(path: string): Promise<boolean>;
  /** Gives null when there is no such file. */
  read(path: string): Promise<ArrayBuffer | null>;
  /** Gives null when there is no such file. */
  readText(path: string): Promise<string | null>;
  /**
   * Replaces an existing file and creates missing folders. A temporary file, which is only needed until the app is
   * closed, is kept in memory when the device has no room for it.
   */
  write(
    path: string,
    content: string | ArrayBuffer | Uint8Array<ArrayBuffer>,
    options?: { temporary: boolean },
  ): Promise<void>;
  /** Deletes a file, or a folder with its contents. Does nothing when there is none. */
  delete(path: string): Promise<void>;
  /** Renames or moves a file or a folder. Fails when the new name is taken. */
  rename(path: string, newPath: string): Promise<void>;
  /**
   * Lists the contents of a folder by name, without those of its subfolders. The list is empty when there is no such
   * folder.
   */
  list(folder: string): Promise<FileEntry[]>;
  /** `backup: false` excludes the folder from the device's own backup. Browsers have none. */
  makeFolder(path: string, options?: { backup: boolean }): Promise<void>;

  /** Fails when there is no such packaged file. */
  readPackaged(path: string): Promise<ArrayBuffer>;
  /** Always reads the file of the newest package, so that versions can be compared. */
  readPackagedText(path: string): Promise<string>;
  copyPackaged(path: string, newPath: string): Promise<void>;
  /**
   * Unpacks a packaged zip archive and reports the progress from 0 to 1. The folder replaces an existing one when it is
   * complete. Until then its files can be read as they arrive, and reading waits for them. They can't be changed;
   * unpack the archive again instead.
   */
  unzipPackaged(archive: string, folder: string, onProgress?: (fraction: number) => void): Promise<void>;
}

export const files: Files = new BrowserFiles();

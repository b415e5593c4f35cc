import type { IDBPObjectStore } from 'idb';
import { now, randomBytes } from '../clock';
import { Connection } from '../database/connection';
import type { FileEntry, Files } from '../files';
import { ArrivingZip } from './ArrivingZip';
import { type Bundle, groupFiles, readFromBundle, toBundle, unpackFile } from './bundles';
import { fetchPackaged } from './packaged';
import { readZip, type ZippedFile } from './zipArchive';

/** A file or folder. An archive is a folder whose files are stored in bundles. */
interface Entry {
  readonly kind: 'file' | 'folder' | 'archive';
  readonly id: string;
  readonly modified: number;
}

interface Archive {
  readonly folder: string;
  readonly id: string;
}

/** The entries, by path. */
const ENTRIES = 'entries';
/**
 * The contents, by the id of the entry and a name. It is empty for a file; an archive's bundle has the name of its last
 * file.
 */
const CONTENTS = 'contents';

type Entries = IDBPObjectStore<unknown, string[], typeof ENTRIES, 'readwrite'>;
type Contents = IDBPObjectStore<unknown, string[], typeof CONTENTS, 'readwrite'>;

/** The part of the progress that is for the download. */
const DOWNLOAD = 0.8;
/** Between two batches the page can draw. */
const BATCH_SIZE = 32;

/** A documents folder that is stored in the browser's database. */
export class BrowserFiles implements Files {
  readonly documentsFolder = '/documents';
  private readonly connection = new Connection('files', [ENTRIES, CONTENTS], true);
  /** Archives that have been read, by folder. Another window may have replaced them. */
  private readonly archives = new Map<string, Archive>();
  /** Archives that are being unpacked or for which the device has no space, by folder. */
  private readonly arriving = new Map<string, ArrivingZip>();
  /** Temporary files for which the device has no space, by path. */
  private readonly unstored = new Map<string, ArrayBuffer>();

  async exists(path: string): Promise<boolean> {
    // An archive for which the device has no space can be read until the app is closed.
    if (path === this.documentsFolder || this.arriving.get(path)?.isOver) return true;
    const entry = await this.connection.use((database) => database.get(ENTRIES, path));
    return entry !== undefined || (await this.read(path)) !== null;
  }

  async read(path: string): Promise<ArrayBuffer | null> {
    const unstored = this.unstored.get(path);
    if (unstored) return unstored;
    for (const [folder, zip] of this.arriving) {
      const file = path.startsWith(`${folder}/`) && (await zip.find(path.slice(folder.length + 1)));
      if (file) return unpackFile(file);
    }
    const archive = [...this.archives.values()].find(({ folder }) => path.startsWith(`${folder}/`));
    const found = archive && (await readArchived(this.connection, archive, path));
    return found || this.readAnywhere(path, archive);
  }

  async readText(path: string): Promise<string | null> {
    const content = await this.read(path);
    return content && new TextDecoder().decode(content);
  }

  async write(
    path: string,
    content: string | ArrayBuffer | Uint8Array<ArrayBuffer>,
    { temporary } = { temporary: false },
  ): Promise<void> {
    const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
    const buffer = ArrayBuffer.isView(bytes) ? bytes.slice().buffer : bytes;
    const write = this.change(async (entries, contents) => {
      const old: Entry | undefined = await entries.get(path);
      if (old && old.kind !== 'file') throw new Error(`"${path}" is a folder.`);
      const entry = newEntry('file', old?.id);
      await this.addFolders(entries, parentOf(path));
      await Promise.all([entries.put(entry, path), contents.put(buffer, [entry.id, ''])]);
    });
    try {
      await write;
      this.unstored.delete(path);
    } catch (error) {
      if (!temporary) throw error;
      this.unstored.set(path, buffer);
    }
  }

  delete(path: string): Promise<void> {
    this.unstored.delete(path);
    for (const folder of this.arriving.keys())
      if (`${folder}/`.startsWith(`${path}/`)) this.arriving.delete(folder);
    return this.change((entries, contents) => remove(entries, contents, path));
  }

  async rename(path: string, newPath: string): Promise<void> {
    await this.change(async (entries) => {
      if (await entries.get(newPath)) throw new Error(`There is already a "${newPath}".`);
      const moved = await find(entries, path);
      if (moved.length === 0) throw new Error(`There is no "${path}".`);
      await this.addFolders(entries, parentOf(newPath));
      for (const [old, entry] of moved) {
        await Promise.all([entries.put(entry, newPath + old.slice(path.length)), entries.delete(old)]);
      }
    });
    this.archives.clear();
  }

  async list(folder: string): Promise<FileEntry[]> {
    const found = await this.connection.use(async (database) => {
      const { store } = database.transaction(ENTRIES);
      const [paths, entries] = await Promise.all([
        store.getAllKeys(below(folder)),
        store.getAll(below(folder)),
      ]);
      return paths.map((path, at): [string, Entry] => [String(path), entries[at]]);
    });
    return found.flatMap(([path, { kind, modified }]) => {
      const name = path.slice(folder.length + 1);
      if (name === '' || name.includes('/')) return [];
      return [{ name, path, kind: kind === 'file' ? 'file' : 'folder', modified }];
    });
  }

  makeFolder(path: string): Promise<void> {
    return this.change((entries) => this.addFolders(entries, path));
  }

  readPackaged(path: string): Promise<ArrayBuffer> {
    return fetchPackaged(path);
  }

  async readPackagedText(path: string): Promise<string> {
    // Without a network the last downloaded text is used.
    const text = await fetchPackaged(path, 'no-cache').catch(() => fetchPackaged(path, 'force-cache'));
    return new TextDecoder().decode(text);
  }

  async copyPackaged(path: string, newPath: string): Promise<void> {
    await this.write(newPath, await this.readPackaged(path));
  }

  async unzipPackaged(
    archive: string,
    folder: string,
    onProgress = (_fraction: number) => {},
  ): Promise<void> {
    const arriving = new ArrivingZip();
    this.arriving.set(folder, arriving);
    let files: ZippedFile[] = [];
    try {
      const bytes = await fetchPackaged(archive, 'default', (begun, arrived) => {
        arriving.grow(begun, arrived);
        onProgress((DOWNLOAD * arrived) / begun.byteLength);
      });
      files = readZip(bytes);
    } catch (error) {
      this.arriving.delete(folder);
      throw error;
    } finally {
      arriving.finish(files);
    }
    await this.store(files, folder, onProgress);
    this.arriving.delete(folder);
  }

  private async store(
    files: readonly ZippedFile[],
    folder: string,
    onProgress: (fraction: number) => void,
  ): Promise<void> {
    const groups = groupFiles(files);

    // Until it is complete the archive is stored under a path that nobody reads, but that is deleted with the folder.
    const draft = `${folder}/`;
    const entry = newEntry('archive');
    await this.change(async (entries, contents) => {
      await remove(entries, contents, draft);
      await entries.put(entry, draft);
    });
    try {
      for (let at = 0; at < groups.length; at += BATCH_SIZE) {
        const bundles = groups.slice(at, at + BATCH_SIZE).map(toBundle);
        await this.change(async (_, contents) => {
          await Promise.all(
            bundles.map((bundle) => contents.put(bundle, [entry.id, bundle.names.at(-1) ?? ''])),
          );
        });
        onProgress(DOWNLOAD + (1 - DOWNLOAD) * Math.min(1, (at + BATCH_SIZE) / groups.length));
      }
      await this.change(async (entries, contents) => {
        const mine: Entry | undefined = await entries.get(draft);
        if (mine?.id !== entry.id) throw new Error(`"${folder}" was deleted while it was unpacked.`);
        await entries.delete(draft);
        await remove(entries, contents, folder);
        await this.addFolders(entries, parentOf(folder));
        await entries.put(entry, folder);
      });
    } catch (error) {
      const clear = this.change(async (entries, contents) => {
        const left: Entry | undefined = await entries.get(draft);
        if (left?.id === entry.id) await entries.delete(draft);
        await contents.delete(everythingOf(entry.id));
      });
      // If this fails, the next archive for this folder removes the rest.
      await clear.catch(() => {});
      throw error;
    }
  }

  /** Reads a file, or finds it in an archive of a parent folder. `searched` is an archive that doesn't contain it. */
  private async readAnywhere(path: string, searched?: Archive): Promise<ArrayBuffer | null> {
    if (searched) {
      const entry: Entry | undefined = await this.connection.use((database) =>
        database.get(ENTRIES, searched.folder),
      );
      if (entry?.id === searched.id) return null;
    }
    const paths = [path];
    while (paths[0].length > this.documentsFolder.length) paths.unshift(parentOf(paths[0]));
    const entries: (Entry | undefined)[] = await this.connection.use((database) => {
      const { store } = database.transaction(ENTRIES);
      return Promise.all(paths.map((each) => store.get(each)));
    });
    const file = entries.at(-1);
    if (file?.kind === 'file') {
      return this.connection.use((database) => database.get(CONTENTS, [file.id, '']));
    }

    const at = entries.findIndex((entry) => entry?.kind === 'archive');
    const id = entries[at]?.id;
    if (!id) return null;
    const archive = { folder: paths[at], id };
    this.archives.set(archive.folder, archive);
    return readArchived(this.connection, archive, path);
  }

  private async addFolders(entries: Entries, path: string): Promise<void> {
    if (path.length <= this.documentsFolder.length) return;
    const entry: Entry | undefined = await entries.get(path);
    if (entry?.kind === 'folder') return;
    if (entry) throw new Error(`Nothing can be put into "${path}".`);
    await this.addFolders(entries, parentOf(path));
    await entries.put(newEntry('folder'), path);
  }

  /** Makes all changes or none. */
  private change(run: (entries: Entries, contents: Contents) => Promise<void>): Promise<void> {
    return this.connection.use(async (database) => {
      const transaction = database.transaction([ENTRIES, CONTENTS], 'readwrite');
      transaction.done.catch(() => {});
      try {
        await run(transaction.objectStore(ENTRIES), transaction.objectStore(CONTENTS));
        await transaction.done;
      } catch (error) {
        try {
          transaction.abort();
        } catch {
          // The transaction has already ended.
        }
        throw transaction.error ?? error;
      }
    });
  }
}

/** Gives null when the archive has been deleted or doesn't contain the file. */
async function readArchived(
  connection: Connection,
  archive: Archive,
  path: string,
): Promise<ArrayBuffer | null> {
  const name = path.slice(archive.folder.length + 1);
  // Finds the first bundle whose last name isn't before the wanted one.
  const range = IDBKeyRange.bound([archive.id, name], [archive.id, []]);
  const bundle: Bundle | undefined = await connection.use((database) => database.get(CONTENTS, range));
  return bundle ? readFromBundle(bundle, name) : null;
}

function newEntry(kind: Entry['kind'], id = Array.from(randomBytes(8)).join('-')): Entry {
  return { kind, id, modified: now() };
}

function parentOf(path: string): string {
  return path.slice(0, path.lastIndexOf('/'));
}

/** All paths inside a folder: "0" is the character after "/". */
function below(folder: string): IDBKeyRange {
  return IDBKeyRange.bound(`${folder}/`, `${folder}0`, false, true);
}

/** All contents of an entry. In keys, lists come after all texts. */
function everythingOf(id: string): IDBKeyRange {
  return IDBKeyRange.bound([id], [id, []]);
}

/** The entry at a path and all entries inside it. */
async function find(entries: Entries, path: string): Promise<[path: string, entry: Entry][]> {
  const [own, paths, inner] = await Promise.all([
    entries.get(path),
    entries.getAllKeys(below(path)),
    entries.getAll(below(path)),
  ]);
  const found = paths.map((each, at): [string, Entry] => [String(each), inner[at]]);
  return own ? [[path, own], ...found] : found;
}

async function remove(entries: Entries, contents: Contents, path: string): Promise<void> {
  for (const [found, { id }] of await find(entries, path)) {
    await Promise.all([entries.delete(found), contents.delete(everythingOf(id))]);
  }
}

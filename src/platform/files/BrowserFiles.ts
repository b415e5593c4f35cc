import type { IDBPObjectStore } from 'idb';
import { randomBytes } from '../clock';
import { Connection } from '../database/connection';
import type { Files } from '../files';
import { ArrivingZip } from './ArrivingZip';
import { type Bundle, groupFiles, readFromBundle, toBundle, unpackFile } from './bundles';
import { fetchPackaged } from './packaged';
import { readZip, type ZippedFile } from './zipArchive';

/** An unpacked archive. Each time that it is unpacked it gets another id. */
interface Archive {
  readonly folder: string;
  readonly id: string;
}

/** The contents of single files, by path. */
const FILES = 'files';
/** The ids of archives, by folder. */
const ARCHIVES = 'archives';
/** The contents of archives, by the archive's id and the name of the bundle's last file. */
const BUNDLES = 'bundles';
const STORES = [FILES, ARCHIVES, BUNDLES];

type Store = IDBPObjectStore<unknown, string[], string, 'readwrite'>;
type Stores = Record<'files' | 'archives' | 'bundles', Store>;

/** The part of the progress that is for the download. */
const DOWNLOAD = 0.8;
/** Between two batches the page can draw. */
const BATCH_SIZE = 32;

/** A documents folder that is stored in the browser's database. */
export class BrowserFiles implements Files {
  readonly documentsFolder = '/documents';
  private readonly connection = new Connection('files', STORES, true);
  /** Archives that have been read. Another window may have replaced them. */
  private readonly archives = new Map<string, Archive>();
  /** Archives that are being unpacked or for which the device has no space, by folder. */
  private readonly arriving = new Map<string, ArrivingZip>();

  async exists(path: string): Promise<boolean> {
    // An archive for which the device has no space can be read until the app is closed.
    if (this.arriving.get(path)?.isOver) return true;
    const found = await this.connection.use((database) =>
      Promise.all([database.count(FILES, path), database.count(ARCHIVES, path)]),
    );
    return found.some((count) => count > 0);
  }

  async read(path: string): Promise<ArrayBuffer | null> {
    for (const [folder, zip] of this.arriving) {
      const file = path.startsWith(`${folder}/`) && (await zip.find(path.slice(folder.length + 1)));
      if (file) return unpackFile(file);
    }
    const known = [...this.archives.values()].find(({ folder }) => path.startsWith(`${folder}/`));
    const content = known
      ? await this.readArchived(known, path)
      : await this.connection.use((database) => database.get(FILES, path));
    if (content) return content;
    const archive = await this.findArchive(path);
    return archive && archive.id !== known?.id ? this.readArchived(archive, path) : null;
  }

  async readText(path: string): Promise<string | null> {
    const content = await this.read(path);
    return content && new TextDecoder().decode(content);
  }

  write(path: string, content: string | ArrayBuffer): Promise<void> {
    const bytes = typeof content === 'string' ? new TextEncoder().encode(content).buffer : content;
    return this.change(async ({ files }) => {
      await files.put(bytes, path);
    });
  }

  delete(path: string): Promise<void> {
    for (const folder of this.arriving.keys())
      if (`${folder}/`.startsWith(`${path}/`)) this.arriving.delete(folder);
    return this.change((stores) => remove(stores, path));
  }

  async list(folder: string): Promise<string[]> {
    const paths = await this.connection.use((database) =>
      Promise.all([FILES, ARCHIVES].map((store) => database.getAllKeys(store, below(folder)))),
    );
    const whole = paths
      .flat()
      .map(String)
      .filter((path) => !isDraft(path));
    return [...new Set(whole.map((path) => path.slice(folder.length + 1).split('/')[0]))];
  }

  readPackaged(path: string): Promise<ArrayBuffer> {
    return fetchPackaged(path);
  }

  async readPackagedText(path: string): Promise<string> {
    // Without a network the last downloaded text is used.
    const text = await fetchPackaged(path, 'no-cache').catch(() => fetchPackaged(path, 'force-cache'));
    return new TextDecoder().decode(text);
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
    const id = Array.from(randomBytes(8)).join('-');
    const draft = draftOf(folder);
    await this.change(async (stores) => {
      await remove(stores, draft);
      await stores.archives.put(id, draft);
    });
    try {
      for (let at = 0; at < groups.length; at += BATCH_SIZE) {
        const bundles = groups.slice(at, at + BATCH_SIZE).map(toBundle);
        await this.change(async (stores) => {
          await Promise.all(
            bundles.map((bundle) => stores.bundles.put(bundle, [id, bundle.names.at(-1) ?? ''])),
          );
        });
        onProgress(DOWNLOAD + (1 - DOWNLOAD) * Math.min(1, (at + BATCH_SIZE) / groups.length));
      }
      await this.change(async (stores) => {
        if ((await stores.archives.get(draft)) !== id)
          throw new Error(`"${folder}" was deleted while it was unpacked.`);
        await stores.archives.delete(draft);
        await remove(stores, folder);
        await stores.archives.put(id, folder);
      });
    } catch (error) {
      const clear = this.change(async ({ archives, bundles }) => {
        if ((await archives.get(draft)) === id) await archives.delete(draft);
        await bundles.delete(everythingOf(id));
      });
      // If this fails, the next archive for this folder removes the rest.
      await clear.catch(() => {});
      throw error;
    }
  }

  /** Gives null when the archive has been deleted or doesn't contain the file. */
  private async readArchived({ folder, id }: Archive, path: string): Promise<ArrayBuffer | null> {
    const name = path.slice(folder.length + 1);
    // The bundle with this file is the first whose last file doesn't come before it.
    const range = IDBKeyRange.bound([id, name], [id, []]);
    const bundle: Bundle | undefined = await this.connection.use((database) => database.get(BUNDLES, range));
    return bundle ? readFromBundle(bundle, name) : null;
  }

  /** The archive that contains a path, as it is stored now. */
  private async findArchive(path: string): Promise<Archive | null> {
    const folders = [parentOf(path)];
    while (folders[0].length > this.documentsFolder.length) folders.unshift(parentOf(folders[0]));
    const ids: (string | undefined)[] = await this.connection.use((database) => {
      const { store } = database.transaction(ARCHIVES);
      return Promise.all(folders.map((folder) => store.get(folder)));
    });
    const at = ids.findIndex((id) => id !== undefined);
    const id = ids[at];
    if (!id) return null;
    const archive = { folder: folders[at], id };
    this.archives.set(archive.folder, archive);
    return archive;
  }

  /** Makes all changes or none. */
  private change(run: (stores: Stores) => Promise<void>): Promise<void> {
    return this.connection.use(async (database) => {
      const transaction = database.transaction(STORES, 'readwrite');
      transaction.done.catch(() => {});
      const [files, archives, bundles] = STORES.map((store) => transaction.objectStore(store));
      try {
        await run({ files, archives, bundles });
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

/** Until it is complete an archive is stored under a path that nobody reads, but that is deleted with its folder. */
const draftOf = (folder: string) => `${folder}/`;
const isDraft = (path: string) => path.endsWith('/');

const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'));

/** All paths inside a folder: "0" is the character after "/". */
const below = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}0`, false, true);

/** All bundles of an archive. In keys, lists come after all texts. */
const everythingOf = (id: string) => IDBKeyRange.bound([id], [id, []]);

/** Deletes what is at a path and inside it. */
async function remove({ files, archives, bundles }: Stores, path: string): Promise<void> {
  for (const place of [IDBKeyRange.only(path), below(path)]) {
    const ids: string[] = await archives.getAll(place);
    await Promise.all([
      files.delete(place),
      archives.delete(place),
      ...ids.map((id) => bundles.delete(everythingOf(id))),
    ]);
  }
}

import { deleteDB, type IDBPDatabase, openDB } from 'idb';

/** The errors of a connection that the browser has closed without an event, as phones do in the background. */
const LOST = ['InvalidStateError', 'UnknownError'];

/** The database doesn't have the structure that this version needs. */
class Misfit extends Error {}

/** A connection to a database of the browser. It reconnects when the browser has closed it. */
export class Connection {
  /** Nothing has been stored yet: it is the first start, or the browser's data was deleted. */
  isNew = false;
  private opened: Promise<IDBPDatabase> | null = null;

  constructor(
    private readonly name: string,
    private readonly stores: readonly string[],
    /** Whether its data can be loaded again. Then a database with another structure is replaced by a new one. */
    private readonly isReplaceable = false,
  ) {}

  /** Calls `run` with the database, and a second time if the browser had closed the connection. */
  async use<T>(run: (database: IDBPDatabase) => Promise<T>): Promise<T> {
    try {
      return await run(await this.open());
    } catch (error) {
      if (!(error instanceof DOMException)) throw error;
      // After any error the next call opens a new connection.
      await this.close().catch(() => {});
      if (!LOST.includes(error.name)) throw error;
      return await run(await this.open());
    }
  }

  async close(): Promise<void> {
    const { opened } = this;
    this.opened = null;
    await opened?.then((database) => database.close());
  }

  private open(): Promise<IDBPDatabase> {
    this.opened ??= this.connect().catch((error) => this.replace(error));
    this.opened.catch(() => {
      this.opened = null;
    });
    return this.opened;
  }

  /**
   * Replaces the database only when its structure is wrong. Other errors may pass, and the data also serves offline.
   */
  private async replace(error: unknown): Promise<IDBPDatabase> {
    const isMisfit =
      error instanceof Misfit || (error instanceof DOMException && error.name === 'VersionError');
    if (!this.isReplaceable || !isMisfit) throw error;
    await deleteDB(this.name);
    return this.connect();
  }

  private async connect(): Promise<IDBPDatabase> {
    const forget = () => {
      this.opened = null;
    };
    const database = await openDB(this.name, 1, {
      upgrade: (database) => {
        for (const store of this.stores) database.createObjectStore(store);
        this.isNew = true;
      },
      // An open connection would prevent others from deleting or upgrading the database.
      blocking: (_version, _wanted, event) => {
        if (event.target instanceof IDBDatabase) event.target.close();
        forget();
      },
      terminated: forget,
    });
    if (this.stores.every((store) => database.objectStoreNames.contains(store))) return database;
    database.close();
    throw new Misfit(`The database "${this.name}" is incomplete.`);
  }
}

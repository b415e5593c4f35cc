import { deleteDB, type IDBPDatabase, openDB } from 'idb';

/** How browsers call it when they have closed a connection without a word, as phones do in the background. */
const LOST = ['InvalidStateError', 'UnknownError'];

/** The database has another shape than this version of the app makes. */
class Misfit extends Error {}

/** A connection to one of the browser's own databases. It comes back by itself when the browser has closed it. */
export class Connection {
  /** Nothing was ever written: at the very first start, or after the browser's data were cleared. */
  isNew = false;
  private opened: Promise<IDBPDatabase> | null = null;

  constructor(
    private readonly name: string,
    private readonly stores: readonly string[],
    /** What it holds can be had again: a database of another version or shape gives way to a new one. */
    private readonly isReplaceable = false,
  ) {}

  /** Runs some work on the database; once more if the browser had closed the connection without a word. */
  async use<T>(run: (database: IDBPDatabase) => Promise<T>): Promise<T> {
    try {
      return await run(await this.open());
    } catch (error) {
      if (!(error instanceof DOMException)) throw error;
      // Whatever it was, the next try gets a new connection.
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

  /** Any other failure may pass, and what is stored serves also without a network. */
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
      // An open connection would keep others from deleting or changing the database.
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

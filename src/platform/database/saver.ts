import { DatabaseError } from './errors';
import type { Storage } from './storage';

const RETRY_MS = 1000;
/** After these events the page may never run again. */
const LEAVING = ['pagehide', 'visibilitychange'];

/**
 * Stores changes soon and in order. Each save contains everything that may not be stored yet, so all parts of the
 * stored data have the same age.
 */
export class Saver {
  /** The names of entries that aren't stored yet, with the number of their last change. */
  private readonly unsaved = new Map<string, number>();
  private changes = 0;
  private isRunning = false;
  private isFailing = false;

  constructor(
    private readonly storage: Storage,
    /** Gives the names of all entries, and the present content of each. */
    private readonly state: { names(): Iterable<string>; contentOf(name: string): unknown },
    private readonly onError: (error: unknown) => void,
  ) {
    storage.beforeLost(() => this.flush());
    for (const event of LEAVING) globalThis.addEventListener?.(event, this.leave);
  }

  add(names: Iterable<string>): void {
    for (const name of names) this.unsaved.set(name, ++this.changes);
    this.run();
  }

  /** Saves at once, even during another save. Fails if this save does. */
  async flush(): Promise<void> {
    await endOfTurn();
    while (this.unsaved.size > 0) await this.save();
  }

  async close(): Promise<void> {
    try {
      await this.flush();
    } finally {
      for (const event of LEAVING) globalThis.removeEventListener?.(event, this.leave);
      await this.storage.close();
    }
  }

  /** Errors are reported by `run`, which tries again. */
  private readonly leave = () => void this.flush().catch(() => {});

  private async run(): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    await endOfTurn();
    while (this.unsaved.size > 0) {
      try {
        await this.save();
        this.isFailing = false;
      } catch (error) {
        if (!this.isFailing) this.onError(error);
        this.isFailing = true;
        // Another window owns the data now.
        if (error instanceof DatabaseError) return;
        await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
      }
    }
    this.isRunning = false;
  }

  private async save(): Promise<void> {
    const saved = new Map(this.unsaved);
    const read = (names: Iterable<string>) =>
      new Map(Array.from(names, (name) => [name, this.state.contentOf(name)]));
    await this.storage.save(read(saved.keys()), () => read(this.state.names()));
    for (const [name, change] of saved) {
      if (this.unsaved.get(name) === change) this.unsaved.delete(name);
    }
  }
}

/** Waits a moment, so that all changes of the same moment are stored together. */
const endOfTurn = () => Promise.resolve();

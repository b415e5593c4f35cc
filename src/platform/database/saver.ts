import { DatabaseError } from './errors';
import type { Storage } from './storage';

const RETRY_MS = 1000;
/** After these the page may never run again. */
const LEAVING = ['pagehide', 'visibilitychange'];

/**
 * Stores what changed, soon and in order. Every save takes along all that isn't known to be stored,
 * so the stored state is never older in one part than in another.
 */
export class Saver {
  /** Names of entries with the count of their last change. */
  private readonly unsaved = new Map<string, number>();
  private changes = 0;
  private isRunning = false;
  private isFailing = false;

  constructor(
    private readonly storage: Storage,
    /** The names of all entries, and what each one holds now. */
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

  /** Saves at once, even while another save runs. Fails if this save does. */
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

  /** Failures are reported by `run`, which goes on trying. */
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
        // The data belongs to another window now.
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

/** What is written in one turn is stored together. */
const endOfTurn = () => Promise.resolve();

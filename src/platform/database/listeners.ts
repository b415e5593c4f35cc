import { isUnchanged, LiveCollection } from './collection';
import { rowOf } from './record';

interface Listener {
  run(): void;
  /** Whether the target has changed since the last call. */
  isDue(): boolean;
}

/** The functions that are called when a record or a result changes. */
export class Listeners {
  private readonly all = new Set<Listener>();

  add(target: object, run: () => void): () => void {
    const listener = { run, isDue: target instanceof LiveCollection ? watchAll(target) : watchOne(target) };
    this.all.add(listener);
    return () => this.all.delete(listener);
  }

  /** Calls the functions whose target has changed. An error in one doesn't affect the others. */
  notify(): void {
    const errors: unknown[] = [];
    for (const listener of [...this.all].filter((each) => each.isDue())) {
      try {
        if (this.all.has(listener)) listener.run();
      } catch (error) {
        errors.push(error);
      }
    }
    if (errors.length > 0) throw errors[0];
  }
}

function watchOne(record: object): () => boolean {
  const row = rowOf(record);
  let seen = row.changed;
  return () => {
    const isDue = row.changed !== seen;
    seen = row.changed;
    return isDue;
  };
}

function watchAll(collection: LiveCollection<object>): () => boolean {
  let known = collection.items;
  let seen = collection.table.changed;
  return () => {
    const isDue = !isUnchanged(known, collection.items, seen);
    known = collection.items;
    seen = collection.table.changed;
    return isDue;
  };
}

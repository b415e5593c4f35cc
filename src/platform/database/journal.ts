interface Change {
  readonly record: object;
  undo(): void;
}

/** Records changes, so that all of them can be undone when one fails. */
export class Journal {
  private depth = 0;
  private changes: Change[] = [];

  constructor(private readonly onCommit: (records: Iterable<object>) => void) {}

  /** A write within another one belongs to it. If only the inner one throws, only its changes are undone. */
  write<T>(change: () => T): T {
    const start = this.changes.length;
    this.depth++;
    try {
      const result = change();
      if (result instanceof Promise) {
        result.catch(() => {});
        throw new Error('A write must be done when its function returns: no async functions.');
      }
      if (this.depth === 1) this.commit();
      return result;
    } catch (error) {
      for (const done of this.changes.splice(start).reverse()) done.undo();
      throw error;
    } finally {
      this.depth--;
    }
  }

  requireWrite(): void {
    if (this.depth === 0) throw new Error('Records change only inside write().');
  }

  add(record: object, undo: () => void): void {
    this.changes.push({ record, undo });
  }

  private commit(): void {
    const done = this.changes;
    this.changes = [];
    if (done.length > 0) this.onCommit(done.map((change) => change.record));
  }
}

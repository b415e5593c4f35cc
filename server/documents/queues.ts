/** Runs functions with the same name one after the other. */
export class Queues {
  private readonly last = new Map<string, Promise<unknown>>();

  async wait<T>(name: string, run: () => Promise<T>): Promise<T> {
    const turn = (this.last.get(name) ?? Promise.resolve()).then(run, run);
    this.last.set(name, turn);
    try {
      return await turn;
    } finally {
      if (this.last.get(name) === turn) this.last.delete(name);
    }
  }
}

/**
 * Handles in one go all that arrives under a name until its turn comes, since storing a large document takes long.
 * `wait` may put that off for more to arrive.
 */
export class Gatherings<T, R> {
  private readonly next = new Map<string, { all: T[]; handled: Promise<R> }>();

  constructor(
    private readonly queues: Queues,
    private readonly wait: (name: string, all: readonly T[]) => Promise<unknown>,
    private readonly handle: (all: readonly T[], name: string) => Promise<R>,
  ) {}

  /** Gives the result for all that were handled together. */
  add(name: string, one: T): Promise<R> {
    let next = this.next.get(name);
    if (!next) {
      const all: T[] = [];
      const handled = this.queues.wait(name, async () => {
        try {
          await this.wait(name, all);
        } finally {
          this.next.delete(name);
        }
        return this.handle(all, name);
      });
      next = { all, handled };
      this.next.set(name, next);
    }
    next.all.push(one);
    return next.handled;
  }
}

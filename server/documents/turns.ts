/** Runs functions with the same name one after the other. */
export class Turns {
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

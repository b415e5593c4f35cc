import { rowOf } from './record';

/** Records in the order of their creation. A list that was given out is never changed afterwards. */
export class OrderedRecords<R extends object> {
  private list: R[] = [];
  private handedOut = false;

  get items(): readonly R[] {
    this.handedOut = true;
    return this.list;
  }

  between(from: number, to: number): readonly R[] {
    return this.list.slice(this.position(from), this.position(to));
  }

  get isEmpty(): boolean {
    return this.list.length === 0;
  }

  add(record: R): void {
    const list = this.ownList();
    const { place } = rowOf(record);
    const last = list.at(-1);
    if (!last || rowOf(last).place < place) list.push(record);
    else list.splice(this.position(place), 0, record);
  }

  remove(record: R): void {
    const at = this.position(rowOf(record).place);
    if (this.list[at] === record) this.ownList().splice(at, 1);
  }

  private ownList(): R[] {
    if (this.handedOut) {
      this.list = [...this.list];
      this.handedOut = false;
    }
    return this.list;
  }

  /** The index of the first record at or after a place. */
  private position(place: number): number {
    let low = 0;
    let high = this.list.length;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (rowOf(this.list[middle]).place < place) low = middle + 1;
      else high = middle;
    }
    return low;
  }
}

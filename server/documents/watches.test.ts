import { expect, test, vi } from 'vitest';
import type { Database } from '../database/database';
import { Watches } from './watches';

const records = [0, 1, 2, 3].map((rounds) => ({
  version: rounds,
  data: { rounds, [`round${rounds}`]: true },
}));
const [, first, second, third] = records;

/** A process whose devices follow a document in its first version. `receive` brings notices of other processes. */
async function follow() {
  let stored = first;
  let receive = (_notice: object) => {};
  const bus = { on: (_: string, run: typeof receive) => (receive = run), onGap() {}, notify: () => true };
  const database = { bus, query: async () => [{ path: 'a', ...stored }] };
  const watches = new Watches(database as unknown as Database, () => 'documents');
  const changed = vi.fn();
  watches.watch('a', changed);
  await vi.waitFor(() => expect(changed).toHaveBeenCalledWith(first, undefined));
  return {
    watches,
    changed,
    receive: (notice: object) => {
      stored = third;
      receive({ path: 'a', ...notice });
    },
  };
}

test('a device that has missed a change gets the whole document, not only the next change', async () => {
  const own = await follow();
  own.watches.notify('a', second, third);
  expect(own.changed).toHaveBeenLastCalledWith(third, undefined);

  const other = await follow();
  other.receive({ version: 3, patch: { from: 2, changes: [[['rounds'], 3]] } });
  await vi.waitFor(() => expect(other.changed).toHaveBeenLastCalledWith(third, undefined));
});

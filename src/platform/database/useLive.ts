import { useCallback, useSyncExternalStore } from 'react';
import { type Collection, LiveCollection } from './collection';
import type { DataRecord } from './dataClass';
import { rowOf, StoredRecord } from './record';

/**
 * Draws the component again whenever the record or the result changes. Components that get records as
 * properties call it themselves: to `memo` and dependency lists a changed record looks the same.
 */
export function useLive<T extends Target>(target: T): T {
  const subscribe = useCallback((run: () => void) => listen(target, run), [target]);
  useSyncExternalStore(subscribe, () => stateOf(target));
  return target;
}

type Target = DataRecord | Collection<DataRecord> | null;

function listen(target: Target, run: () => void): () => void {
  if (target instanceof LiveCollection) return target.table.database.listen(target, run);
  if (target instanceof StoredRecord) return rowOf(target).table.database.listen(target, run);
  // The empty collection that stands for a closed database never changes.
  return () => {};
}

/** Something that is another value after each change. A list may stay the same while its records change. */
function stateOf(target: Target): unknown {
  if (target instanceof LiveCollection) return target.table.changed;
  return target instanceof StoredRecord && rowOf(target).changed;
}

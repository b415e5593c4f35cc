import { useCallback, useSyncExternalStore } from 'react';
import { type Collection, LiveCollection } from './collection';
import type { DataRecord } from './dataClass';
import { rowOf, StoredRecord } from './record';

/**
 * Draws the component again whenever a record or a result changes. Components that receive records as properties have
 * to call it themselves, because `memo` and dependency lists don't notice changes of a record.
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
  // The empty collection of a closed database never changes.
  return () => {};
}

/** Gives a value that differs after each change, even when a list stays the same and only its records change. */
function stateOf(target: Target): unknown {
  if (target instanceof LiveCollection) return target.table.changed;
  return target instanceof StoredRecord && rowOf(target).changed;
}

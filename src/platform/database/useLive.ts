import { useCallback, useSyncExternalStore } from 'react';
import { type Collection, LiveCollection } from './collection';
import type { DataRecord } from './dataClass';
import { rowOf } from './record';

/**
 * Draws the component again whenever the record or the result changes. Components that get records as
 * properties call it themselves: to `memo` and dependency lists a changed record looks the same.
 */
export function useLive<T extends DataRecord | Collection<DataRecord> | null>(target: T): T {
  const subscribe = useCallback(
    (run: () => void) => {
      if (target === null) return () => {};
      const { table } = target instanceof LiveCollection ? target : rowOf(target);
      return table.database.listen(target, run);
    },
    [target],
  );
  useSyncExternalStore(subscribe, () => stateOf(target));
  return target;
}

/** Something that is another value after each change. */
function stateOf(target: DataRecord | Collection<DataRecord> | null): unknown {
  if (target === null) return null;
  return target instanceof LiveCollection ? target.items : rowOf(target).changed;
}

import { shallowEqual } from 'react-redux';
import { createSelectorCreator, lruMemoize } from 'reselect';

/** Lists and records that are derived stay the same as long as they hold the same, so a change redraws only what it is about. */
export const createListSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { resultEqualityCheck: shallowEqual },
  argsMemoize: lruMemoize,
});

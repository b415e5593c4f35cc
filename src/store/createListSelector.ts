import { shallowEqual } from 'react-redux';
import { createSelectorCreator, lruMemoize } from 'reselect';

/**
 * Such a selector returns the same list or record as before when the contents are equal, so that components aren't
 * drawn again without need.
 */
export const createListSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { resultEqualityCheck: shallowEqual },
  argsMemoize: lruMemoize,
});

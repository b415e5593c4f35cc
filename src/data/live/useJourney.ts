import { useLayoutEffect } from 'react';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { JourneyManager } from '../JourneyManager';

/** Everything in the store that can change the journey, or how much of it is learnt. */
const getStamp = ({ app, settings }: RootState) => [
  settings.CURRENT_USER_ID,
  settings.JOURNEY_CATEGORY_INDEX,
  settings.JOURNEY_CONTINENT,
  app.categoryProgressTick,
  app.userProfileTick,
];

/**
 * Renders the component again when the journey may have changed, and skips what is learnt already. The result is a new
 * object after each change.
 */
export function useJourney(): object {
  const stamp = useAppSelector(getStamp, shallowEqual);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the journey may change with each new stamp
  useLayoutEffect(() => JourneyManager.skipLearntCategories(), [stamp]);
  return stamp;
}

import { expect, test } from 'vitest';
import { openWorld } from '@/data/testing/fixture';
import { getJourneyCamera } from './boardCamera';

const PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };

test('the last view contains a destination that was never reached', async () => {
  await openWorld();
  const getBounds = (...[destinationId, ...claimedIds]: string[]) => {
    const camera = getJourneyCamera({ trailIds: [], claimedIds, destinationId }, PADDING);
    return camera && 'bounds' in camera ? camera.bounds : null;
  };
  const whole = getBounds('spain', 'germany', 'france', 'spain');
  expect(getBounds('spain', 'germany', 'france')).toEqual(whole);
  expect(getBounds('france', 'germany', 'france')).not.toEqual(whole);
});

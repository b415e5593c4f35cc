import { expect, test, vi } from 'vitest';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { keepInSight } from './keepInSight';

test('hints before a run are about countries that a phone shows', async () => {
  await openFixture();
  const world = getCategory(WORLD_ID);
  vi.spyOn(QVStaticCategory, 'getById').mockReturnValue(world);
  const clues = [['FRA'], ['FRA', 'JPN'], ['IND']].map((matchIds) => ({ label: matchIds.join(), matchIds }));
  expect(keepInSight(clues).map(({ label }) => label)).toEqual(['FRA']);
});

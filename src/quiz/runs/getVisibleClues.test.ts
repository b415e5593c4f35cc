import { expect, test, vi } from 'vitest';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { getVisibleClues } from './getVisibleClues';

test('hints before a run are about countries that a phone shows', async () => {
  await openFixture();
  const world = getCategory(WORLD_ID);
  vi.spyOn(QVStaticCategory, 'getById').mockReturnValue(world);
  const clues = [['FRA'], ['FRA', 'JPN'], ['IND']].map((matchIds) => ({ label: matchIds.join(), matchIds }));
  expect(getVisibleClues(clues).map(({ label }) => label)).toEqual(['FRA']);
});

import { JourneyManager } from '@/data/JourneyManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';

/** The category that follows on the same continent. */
export function getNextCategory({ title_en }: QVStaticCategory): QVStaticCategory | null {
  const title = JourneyManager.getNextCategoryTitleForCategory(title_en ?? '');
  return title ? QVStaticCategory.getByTitle(title) : null;
}

/** The same; where the journey stands at the end of a continent, it goes on to the next one. */
export function getNextStep(category: QVStaticCategory): QVStaticCategory | null {
  const next = getNextCategory(category);
  if (next || category !== JourneyManager.getCurrentCategory()) return next;
  const [title] = JourneyManager.getAvailableSequence(JourneyManager.getNextContinent());
  return title ? QVStaticCategory.getByTitle(title) : null;
}

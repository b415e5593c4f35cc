import { JourneyManager } from '@/data/JourneyManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';

/** The category that follows on the journey; none after the last one of a continent. */
export function getNextCategory({ title_en }: QVStaticCategory): QVStaticCategory | null {
  const title = JourneyManager.getNextCategoryTitleForCategory(title_en ?? '');
  return title ? QVStaticCategory.getByTitle(title) : null;
}

import type { Continents } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { JourneyManager } from '@/data/JourneyManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';

/** The next category of the journey; null after the last one of a continent. */
export function getNextCategory({ title_en }: QVStaticCategory): QVStaticCategory | null {
  const title = JourneyManager.getNextCategoryTitleForCategory(title_en ?? '');
  return title ? QVStaticCategory.getByTitle(title) : null;
}

/** The continent that ends with this category; null for any other category. */
export function getContinentEnding({ title_en }: QVStaticCategory): Continents | null {
  const endsWithIt = (continent: Continents) =>
    JourneyManager.getAvailableSequence(continent).at(-1) === title_en;
  return JourneyManager.getContinents().find(endsWithIt) ?? null;
}

/** Moves the journey on if the finished category was its current step. */
export function advanceJourney(finished: QVStaticCategory): void {
  if (finished === JourneyManager.getCurrentCategory()) JourneyManager.advanceToNextCategory();
}

/** Makes the dashboard show this category. */
export function rememberCategory({ uuid, topic }: QVStaticCategory): void {
  if (topic) AppSettings.setLastTopicID(topic.uuid);
  AppSettings.setLastCategoryID(uuid);
}

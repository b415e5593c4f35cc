import type { Continents } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { JourneyManager } from '@/data/JourneyManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';

/** The category that follows on the journey; none after the last one of a continent. */
export function getNextCategory({ title_en }: QVStaticCategory): QVStaticCategory | null {
  const title = JourneyManager.getNextCategoryTitleForCategory(title_en ?? '');
  return title ? QVStaticCategory.getByTitle(title) : null;
}

/** The continent whose last category this is. */
export function getContinentEnding({ title_en }: QVStaticCategory): Continents | null {
  const endsWithIt = (continent: Continents) =>
    JourneyManager.getAvailableSequence(continent).at(-1) === title_en;
  return JourneyManager.getContinents().find(endsWithIt) ?? null;
}

/** A finished category moves the journey on if it was its current step, whatever the player does then. */
export function moveJourneyOn(finished: QVStaticCategory): void {
  if (finished === JourneyManager.getCurrentCategory()) JourneyManager.advanceToNextCategory();
}

/** The dashboard shows this category from then on. */
export function rememberCategory({ uuid, topic }: QVStaticCategory): void {
  if (topic) AppSettings.setLastTopicID(topic.uuid);
  AppSettings.setLastCategoryID(uuid);
}

import { GameMode } from '@/core/enumerations';
import { JourneyManager } from '@/data/JourneyManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { CONTINENTS } from '@/kit/continents';
import { localizedString } from '@/localisation/localizedString';

/** The next step of the journey, as a card of the home view. */
export interface JourneyTile {
  illustration?: string;
  title: string;
  badge?: string;
  category: QVStaticCategory;
}

/** Null when the journey is complete. */
export function getJourneyTile(): JourneyTile | null {
  const category = JourneyManager.getCurrentCategory();
  if (!category) return null;
  const { illustration, name } = CONTINENTS[JourneyManager.getContinent()] ?? {};
  // At the first category of a continent, the card introduces the continent.
  if (JourneyManager.getCategoryIndex() === 0 && !category.getLearnPercentage()) {
    const continent = localizedString(name ?? 'continent_name_europe');
    return {
      category,
      illustration,
      title: localizedString('home_journey_begin', { continent }),
      badge: localizedString('home_journey_first_round'),
    };
  }
  return { category, illustration, title: category.title, badge: getLevelBadge(category) };
}

function getLevelBadge(category: QVStaticCategory): string | undefined {
  const total = category.levelsEnabled ? category.getNumLevels() : 0;
  if (total === 0) return undefined;
  const current = Math.min(category.getCurrentLevel(GameMode.LEARN), total);
  return localizedString('home_journey_level', { current, total });
}

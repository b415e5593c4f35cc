import africa from '@/assets/illustrations/AfricaIllustration.svg';
import asia from '@/assets/illustrations/AsiaIllustration.svg';
import europe from '@/assets/illustrations/EuropeIllustration.svg';
import northAmerica from '@/assets/illustrations/NorthAmericaIllustration.svg';
import oceania from '@/assets/illustrations/OceaniaIllustration.svg';
import southAmerica from '@/assets/illustrations/SouthAmericaIllustration.svg';
import { Continents, GameMode } from '@/core/enumerations';
import { JourneyManager } from '@/data/JourneyManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { localizedString, type TextKey } from '@/localisation/localizedString';

/** Where the guided journey stands, as a card of the home view. */
export interface JourneyTile {
  illustration?: string;
  title: string;
  badge?: string;
  category: QVStaticCategory;
}

const CONTINENTS: Partial<Record<Continents, { illustration: string; name: TextKey }>> = {
  [Continents.EUROPE]: { illustration: europe, name: 'continent_name_europe' },
  [Continents.ASIA]: { illustration: asia, name: 'continent_name_asia' },
  [Continents.AFRICA]: { illustration: africa, name: 'continent_name_africa' },
  [Continents.NORTH_AMERICA]: { illustration: northAmerica, name: 'continent_name_north_america' },
  [Continents.SOUTH_AMERICA]: { illustration: southAmerica, name: 'continent_name_south_america' },
  [Continents.OCEANIA]: { illustration: oceania, name: 'continent_name_oceania' },
};

/** Null once the journey is complete. */
export function getJourneyTile(): JourneyTile | null {
  const category = JourneyManager.isJourneyComplete() ? null : JourneyManager.getCurrentCategory();
  if (!category) return null;
  const { illustration, name } = CONTINENTS[JourneyManager.getContinent()] ?? {};
  if (!category.getLearnPercentage()) {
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

import africa from '@/assets/illustrations/AfricaIllustration.svg';
import asia from '@/assets/illustrations/AsiaIllustration.svg';
import europe from '@/assets/illustrations/EuropeIllustration.svg';
import northAmerica from '@/assets/illustrations/NorthAmericaIllustration.svg';
import oceania from '@/assets/illustrations/OceaniaIllustration.svg';
import southAmerica from '@/assets/illustrations/SouthAmericaIllustration.svg';
import { Continents } from '@/core/enumerations';
import type { TextKey } from '@/localisation/localizedString';

/** The pictures and names of the journey's continents. */
export const CONTINENTS: Partial<Record<Continents, { illustration: string; name: TextKey }>> = {
  [Continents.EUROPE]: { illustration: europe, name: 'continent_name_europe' },
  [Continents.ASIA]: { illustration: asia, name: 'continent_name_asia' },
  [Continents.AFRICA]: { illustration: africa, name: 'continent_name_africa' },
  [Continents.NORTH_AMERICA]: { illustration: northAmerica, name: 'continent_name_north_america' },
  [Continents.SOUTH_AMERICA]: { illustration: southAmerica, name: 'continent_name_south_america' },
  [Continents.OCEANIA]: { illustration: oceania, name: 'continent_name_oceania' },
};

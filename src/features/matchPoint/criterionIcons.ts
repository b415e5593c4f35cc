import {
  faArrowTrendUp,
  faCoins,
  faEarthAmericas,
  faFutbol,
  faGlobe,
  faHandshake,
  faLanguage,
  faMapLocationDot,
  faMountain,
  faPaw,
  faPeopleGroup,
  faPlaceOfWorship,
  faUmbrellaBeach,
  faWheatAwn,
  type IconDefinition,
} from '@fortawesome/free-solid-svg-icons';
import type { CriterionCategory } from '@/data/criteria/categories';

const ICONS: Readonly<Record<CriterionCategory, IconDefinition>> = {
  continent: faEarthAmericas,
  landlocked: faMountain,
  island: faUmbrellaBeach,
  currency: faCoins,
  language: faLanguage,
  membership: faHandshake,
  population: faPeopleGroup,
  religion: faPlaceOfWorship,
  geography: faGlobe,
  sport: faFutbol,
  agriculture: faWheatAwn,
  wildlife: faPaw,
  economy: faArrowTrendUp,
  generic: faMapLocationDot,
};

export const iconForCategory = (category: CriterionCategory | null | undefined): IconDefinition =>
  ICONS[category ?? 'generic'];

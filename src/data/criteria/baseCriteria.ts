import { type DataLanguage, localizedString } from '@/localisation/localizedString';
import { inDataLanguage } from '../static/dataLanguage';
import { QVStaticCountryCriterion } from '../static/QVStaticCountryCriterion';
import { type CriterionCategory, criterionCategory, isMapVisible } from './categories';
import { createMatchingContext, matchingSet, type Testable } from './matching';

/** A criterion that players are asked for, with the countries that fulfil it. */
export interface BaseCriterion {
  readonly id: string;
  readonly label: string;
  /** Country codes as in the map's tiles. */
  readonly matchSet: ReadonlySet<string>;
  /** The map itself shows the answer. */
  readonly visible: boolean;
  readonly category: CriterionCategory;
}

/** "Borders at least so many countries": criteria that are made here, as the database has no row for them. */
const BORDER_COUNTS = [4, 6];

/** The stored criteria that enough, and not too many, countries fulfil. */
export function usableCriteria({ minCount = 1, maxCount = Number.POSITIVE_INFINITY } = {}) {
  return Array.from(QVStaticCountryCriterion.getAll()).filter(
    ({ qualifyingCount }) => qualifyingCount >= minCount && qualifyingCount <= maxCount,
  );
}

/** The text in a data language, else in English, else none. */
export const label = (criterion: QVStaticCountryCriterion, language: DataLanguage): string =>
  inDataLanguage(criterion, 'label', language);

export function spatialCriteria(): { id: string; label: string; criterion: Testable }[] {
  return BORDER_COUNTS.map((count) => ({
    id: `spatial_borders_${count}`,
    label: localizedString('match_point_borders_min', { count }),
    criterion: {
      specJson: JSON.stringify({ kind: 'threshold', metric: 'landBorderCount', op: 'gt', value: count - 1 }),
      factKey: null,
    },
  }));
}

/** All criteria that the games ask about. Those that no country fulfils, or that have no text, are left out. */
export function buildBaseCriteria(language: DataLanguage): BaseCriterion[] {
  const context = createMatchingContext();
  const stored = usableCriteria().map((criterion) => ({
    id: criterion.id,
    label: label(criterion, language),
    matchSet: matchingSet(criterion, context),
    visible: isMapVisible(criterion),
    category: criterionCategory(criterion),
  }));
  const spatial = spatialCriteria().map(({ criterion, ...names }) => ({
    ...names,
    matchSet: matchingSet(criterion, context),
    visible: true,
    category: 'geography' as const,
  }));
  return [...stored, ...spatial].filter((criterion) => criterion.label && criterion.matchSet.size > 0);
}

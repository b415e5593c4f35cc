import type { CriterionCategory } from './categories';

/** A sample question that a game shows before a run, with the countries that fit it. */
export interface TeaseClue {
  readonly label: string;
  readonly category?: CriterionCategory;
  /** Country codes as in the map's tiles. */
  readonly matchIds: readonly string[];
}

import type { CriterionCategory } from './categories';

/** A sample question that a mode shows before a run, with some countries that fit it. */
export interface TeaseClue {
  readonly label: string;
  readonly category?: CriterionCategory;
  /** Codes as the map's tiles carry them. */
  readonly matchIds: readonly string[];
}

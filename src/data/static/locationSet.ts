import { levelSizes } from '../rules/levels';
import { isFlagShared } from './CountryFlag';
import type { QVStaticCategory } from './QVStaticCategory';
import type { QVStaticLocation } from './QVStaticLocation';

/** A location without a flag, so no flag question can ask for it. */
const LOCATION_WITHOUT_FLAG = '2cc4607b-5b7c-44d9-880c-c0e29be1bdca';

/** Whether a question can show only the flag of this place. A territory may have the same one as its state. */
export const isAskedByFlag = (location: QVStaticLocation) =>
  location.uuid !== LOCATION_WITHOUT_FLAG && !(location.dependent && isFlagShared(location.getAdm0A2()));

/** Which of a category's locations the player wants to see. */
export interface LocationFilter {
  dependent: boolean;
  disputed: boolean;
  /** Questions show only flags. */
  flagsOnly: boolean;
}

/** The locations of a category that take part, and their order in the levels. */
export class LocationSet {
  private ranked: readonly QVStaticLocation[] | null = null;
  private sizes: readonly number[] | null = null;

  constructor(readonly locations: readonly QVStaticLocation[]) {}

  /** The locations that take part, the best known first. */
  get ranking(): readonly QVStaticLocation[] {
    this.ranked ??= this.locations.toSorted((a, b) => b.influence_score - a.influence_score);
    return this.ranked;
  }

  get levelSizes(): readonly number[] {
    this.sizes ??= levelSizes(this.locations.length);
    return this.sizes;
  }
}

/** The sets that were made so far: the world's data never change while the app runs. */
const known = new WeakMap<QVStaticCategory, (LocationSet | undefined)[]>();

export function getLocationSet(category: QVStaticCategory, filter: LocationFilter): LocationSet {
  let sets = known.get(category);
  if (!sets) {
    sets = [];
    known.set(category, sets);
  }
  const choice = Number(filter.dependent) + 2 * Number(filter.disputed) + 4 * Number(filter.flagsOnly);
  sets[choice] ??= new LocationSet(
    category.locations.filter(
      (location) =>
        (filter.dependent || !location.dependent) &&
        (filter.disputed || !location.disputed) &&
        !(filter.flagsOnly && !isAskedByFlag(location)),
    ),
  );
  return sets[choice];
}

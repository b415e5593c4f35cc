import { Continents } from '../../enumerations';
import { number, oneOf, optional, record, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';

/** The progress of a profile on its journey. */
interface Journey {
  continent: Continents | null;
  index: number;
  completed: number;
  suggestion: string | null;
}

const { defaults, get, set, reads, writes } = SettingsManager.define('progress', {
  /** Null means that the data language decides. */
  JOURNEY_CONTINENT: optional(oneOf(Continents)),
  JOURNEY_CATEGORY_INDEX: setting(number, 0),
  JOURNEY_CONTINENTS_COMPLETED: setting(number, 0),
  JOURNEY_SUGGESTION_DISMISSED_UUID: optional(text),
  /** The journeys of the other profiles, by their ids. The settings above belong to the current profile. */
  JOURNEYS_OF_OTHERS: setting(record<Journey>, {}),
});

export { defaults };

const START: Journey = { continent: null, index: 0, completed: 0, suggestion: null };

/**
 * Stores the journey of the old profile and loads that of the new one. The very first profile keeps the journey that
 * has been started without one.
 */
export function changeJourney(from: string | null, to: string | null): void {
  if (from === to) return;
  const journeys = get('JOURNEYS_OF_OTHERS');
  if (from)
    journeys[from] = {
      continent: get('JOURNEY_CONTINENT'),
      index: get('JOURNEY_CATEGORY_INDEX'),
      completed: get('JOURNEY_CONTINENTS_COMPLETED'),
      suggestion: get('JOURNEY_SUGGESTION_DISMISSED_UUID'),
    };
  const next = (to && journeys[to]) || (from ? START : null);
  if (to) delete journeys[to];
  set('JOURNEYS_OF_OTHERS', journeys);
  if (!next) return;
  set('JOURNEY_CONTINENT', next.continent);
  set('JOURNEY_CATEGORY_INDEX', next.index);
  set('JOURNEY_CONTINENTS_COMPLETED', next.completed);
  set('JOURNEY_SUGGESTION_DISMISSED_UUID', next.suggestion);
}

/** Moves the journey of a profile that isn't current to another id, or deletes it without one. */
export function moveJourney(from: string, to: string | null): void {
  const { [from]: journey, ...others } = get('JOURNEYS_OF_OTHERS');
  set('JOURNEYS_OF_OTHERS', journey && to ? { ...others, [to]: journey } : others);
}

export const accessors = {
  getJourneyContinent: reads('JOURNEY_CONTINENT'),
  setJourneyContinent: writes('JOURNEY_CONTINENT'),

  getJourneyCategoryIndex: reads('JOURNEY_CATEGORY_INDEX'),
  setJourneyCategoryIndex: writes('JOURNEY_CATEGORY_INDEX'),

  getJourneyContinentsCompleted: reads('JOURNEY_CONTINENTS_COMPLETED'),
  setJourneyContinentsCompleted: writes('JOURNEY_CONTINENTS_COMPLETED'),

  getJourneySuggestionDismissedUUID: reads('JOURNEY_SUGGESTION_DISMISSED_UUID'),
  setJourneySuggestionDismissedUUID: writes('JOURNEY_SUGGESTION_DISMISSED_UUID'),
};

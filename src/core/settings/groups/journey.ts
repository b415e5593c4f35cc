import { Continents } from '../../enumerations';
import { number, oneOf, optional, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, reads, writes } = SettingsManager.define({
  /** Null: chosen by the data language. */
  JOURNEY_CONTINENT: optional(oneOf(Continents)),
  JOURNEY_CATEGORY_INDEX: setting(number, 0),
  JOURNEY_CONTINENTS_COMPLETED: setting(number, 0),
  JOURNEY_SUGGESTION_DISMISSED_UUID: optional(text),
});

export { defaults };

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

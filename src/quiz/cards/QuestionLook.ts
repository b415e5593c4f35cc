import type { CountryModes } from '@/core/enumerations';

/** How the cards of a question name places. */
export interface QuestionLook {
  /** What is shown of a country: its name, flag or capital. */
  countryMode: CountryModes;
  /** The question names the country of a capital. */
  showsCountry: boolean;
  /** The player has answered or given up. */
  isAnswered: boolean;
  /** The player has answered. */
  showsResult: boolean;
}

import { CountryModes } from '@/core/enumerations';
import { isAskedByFlag } from '@/data/static/locationSet';
import type { Round } from '../rounds/Round';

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

/** Reviews also ask for territories with their state's flag. Then names stand beside the flags. */
export function getQuestionLook({
  phase,
  target,
  countryMode,
  showsCountry,
}: Pick<Round, 'phase' | 'target' | 'countryMode' | 'showsCountry'>): QuestionLook {
  const needsName = countryMode === CountryModes.FLAG && target !== null && !isAskedByFlag(target);
  const showsResult = phase === 'result';
  return {
    countryMode: needsName ? CountryModes.HYBRID : countryMode,
    showsCountry,
    isAnswered: showsResult || phase === 'revealed',
    showsResult,
  };
}

import { GameStates } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import type { QuestionLook } from '@/quiz/cards/QuestionLook';

/** How the cards of the round name places, by its state and the player's settings. */
export function getQuestionLook(gameState: GameStates): QuestionLook {
  const showsResult = gameState === GameStates.ROUND_RESULTS;
  return {
    countryMode: GameSettings.getCountryMode(),
    showsCountry: GameSettings.getShowCountryForCapitals(),
    isAnswered: showsResult || gameState === GameStates.REVEALED,
    showsResult,
  };
}

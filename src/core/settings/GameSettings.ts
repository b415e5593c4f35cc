import { SETTING_KEYS as KEY } from './defaultSettings';
import { reads, writes } from './SettingsManager';

/** The player's choices for the next round. */
export const GameSettings = {
  getGameMode: reads(KEY.GAME_MODE),
  setGameMode: writes(KEY.GAME_MODE),

  /** Length of play rounds. */
  getGameRoundType: reads(KEY.GAME_ROUND_TYPE),
  setGameRoundType: writes(KEY.GAME_ROUND_TYPE),

  getGameType: reads(KEY.GAME_TYPE),
  setGameType: writes(KEY.GAME_TYPE),

  /** Options stand as pins on the map of place categories. */
  getShowPins: reads(KEY.SHOW_PINS),
  setShowPins: writes(KEY.SHOW_PINS),

  getCountryMode: reads(KEY.COUNTRY_MODE),
  setCountryMode: writes(KEY.COUNTRY_MODE),

  /** The question already names the capital's country. */
  getShowCountryForCapitals: reads(KEY.SHOW_COUNTRY_FOR_CAPITALS),
  setShowCountryForCapitals: writes(KEY.SHOW_COUNTRY_FOR_CAPITALS),

  /** More pins to choose from. */
  getExpertMode: reads(KEY.EXPERT_MODE),
  setExpertMode: writes(KEY.EXPERT_MODE),

  /** Answers confirm themselves. */
  getSpeedMode: reads(KEY.SPEED_MODE),
  setSpeedMode: writes(KEY.SPEED_MODE),

  /** In review rounds a place comes back until it is answered right. */
  getRepetitionModeAtLeastOnceRight: reads(KEY.REPETITION_MODE_ATLEASTONCERIGHT),
  setRepetitionModeAtLeastOnceRight: writes(KEY.REPETITION_MODE_ATLEASTONCERIGHT),

  /** Mastered locations in a learn round, 0 to 20. */
  getLearnModeBalance: reads(KEY.LEARN_MODE_BALANCE),
  setLearnModeBalance: writes(KEY.LEARN_MODE_BALANCE),

  /** What a new online round starts with; the timer is in seconds. */
  getOnlineGameSettings: () => ({
    showPins: GameSettings.getShowPins(),
    gameType: GameSettings.getGameType(),
    countryMode: GameSettings.getCountryMode(),
    gameTimer: 30,
    showCountryForCapitals: GameSettings.getShowCountryForCapitals(),
  }),
};

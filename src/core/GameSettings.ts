import { SETTING_KEYS as KEY, type Settings } from './defaultSettings';
import { SettingsManager } from './SettingsManager';

/** The player's choices for the next round. */
export const GameSettings = {
  getGameMode: () => SettingsManager.getValue(KEY.GAME_MODE),
  setGameMode: (mode: Settings['GAME_MODE']) => SettingsManager.setValue(KEY.GAME_MODE, mode),

  /** Length of play rounds. */
  getGameRoundType: () => SettingsManager.getValue(KEY.GAME_ROUND_TYPE),
  setGameRoundType: (type: Settings['GAME_ROUND_TYPE']) =>
    SettingsManager.setValue(KEY.GAME_ROUND_TYPE, type),

  getGameType: () => SettingsManager.getValue(KEY.GAME_TYPE),
  setGameType: (type: Settings['GAME_TYPE']) => SettingsManager.setValue(KEY.GAME_TYPE, type),

  /** Options stand as pins on the map of place categories. */
  getShowPins: () => SettingsManager.getBoolean(KEY.SHOW_PINS),
  setShowPins: (on: boolean) => SettingsManager.setValue(KEY.SHOW_PINS, on),

  getCountryMode: () => SettingsManager.getValue(KEY.COUNTRY_MODE),
  setCountryMode: (mode: Settings['COUNTRY_MODE']) => SettingsManager.setValue(KEY.COUNTRY_MODE, mode),

  /** The question already names the capital's country. */
  getShowCountryForCapitals: () => SettingsManager.getBoolean(KEY.SHOW_COUNTRY_FOR_CAPITALS),
  setShowCountryForCapitals: (on: boolean) => SettingsManager.setValue(KEY.SHOW_COUNTRY_FOR_CAPITALS, on),

  /** More pins to choose from. */
  getExpertMode: () => SettingsManager.getBoolean(KEY.EXPERT_MODE),
  setExpertMode: (on: boolean) => SettingsManager.setValue(KEY.EXPERT_MODE, on),

  /** Answers confirm themselves. */
  getSpeedMode: () => SettingsManager.getBoolean(KEY.SPEED_MODE),
  setSpeedMode: (on: boolean) => SettingsManager.setValue(KEY.SPEED_MODE, on),

  /** In review rounds a place comes back until it is answered right. */
  getRepetitionModeAtLeastOnceRight: () => SettingsManager.getBoolean(KEY.REPETITION_MODE_ATLEASTONCERIGHT),
  setRepetitionModeAtLeastOnceRight: (on: boolean) =>
    SettingsManager.setValue(KEY.REPETITION_MODE_ATLEASTONCERIGHT, on),

  /** Mastered locations in a learn round, 0 to 20. */
  getLearnModeBalance: () => SettingsManager.getValue(KEY.LEARN_MODE_BALANCE),
  setLearnModeBalance: (count: number) => SettingsManager.setValue(KEY.LEARN_MODE_BALANCE, count),

  /** What a new online round starts with; the timer is in seconds. */
  getOnlineGameSettings: () => ({
    showPins: GameSettings.getShowPins(),
    gameType: GameSettings.getGameType(),
    countryMode: GameSettings.getCountryMode(),
    gameTimer: 30,
    showCountryForCapitals: GameSettings.getShowCountryForCapitals(),
  }),
};

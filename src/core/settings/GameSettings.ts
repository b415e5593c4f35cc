import { CountryModes, GameMode, GameRoundType, GameType } from '../enumerations';
import { flag, number, oneOf, setting } from './kinds';
import { SettingsManager } from './SettingsManager';

const { defaults, reads, writes } = SettingsManager.define('preference', {
  GAME_MODE: setting(oneOf(GameMode), GameMode.LEARN),
  GAME_TYPE: setting(oneOf(GameType), GameType.MAP),
  GAME_ROUND_TYPE: setting(oneOf(GameRoundType), GameRoundType.TEN),
  SHOW_PINS: setting(flag, true),
  COUNTRY_MODE: setting(oneOf(CountryModes), CountryModes.HYBRID),
  EXPERT_MODE: setting(flag, false),
  SPEED_MODE: setting(flag, false),
  SHOW_COUNTRY_FOR_CAPITALS: setting(flag, false),
  REPETITION_MODE_ATLEASTONCERIGHT: setting(flag, true),
  /** 0 to 20. */
  LEARN_MODE_BALANCE: setting(number, 10),
});

export { defaults };

/** The player's options for the next round. */
export const GameSettings = {
  getGameMode: reads('GAME_MODE'),
  setGameMode: writes('GAME_MODE'),

  /** The length of play rounds. */
  getGameRoundType: reads('GAME_ROUND_TYPE'),
  setGameRoundType: writes('GAME_ROUND_TYPE'),

  getGameType: reads('GAME_TYPE'),
  setGameType: writes('GAME_TYPE'),

  /** Whether the map shows the places to choose from as pins. */
  getShowPins: reads('SHOW_PINS'),
  setShowPins: writes('SHOW_PINS'),

  getCountryMode: reads('COUNTRY_MODE'),
  setCountryMode: writes('COUNTRY_MODE'),

  /** Whether questions about a capital also name its country. */
  getShowCountryForCapitals: reads('SHOW_COUNTRY_FOR_CAPITALS'),
  setShowCountryForCapitals: writes('SHOW_COUNTRY_FOR_CAPITALS'),

  /** Whether there are more pins to choose from. */
  getExpertMode: reads('EXPERT_MODE'),
  setExpertMode: writes('EXPERT_MODE'),

  /** Whether answers are confirmed automatically. */
  getSpeedMode: reads('SPEED_MODE'),
  setSpeedMode: writes('SPEED_MODE'),

  /** Whether a place returns in a review round until it is answered right. */
  getRepetitionModeAtLeastOnceRight: reads('REPETITION_MODE_ATLEASTONCERIGHT'),
  setRepetitionModeAtLeastOnceRight: writes('REPETITION_MODE_ATLEASTONCERIGHT'),

  /** How many learnt places are mixed into a learn round, 0 to 20. */
  getLearnModeBalance: reads('LEARN_MODE_BALANCE'),
  setLearnModeBalance: writes('LEARN_MODE_BALANCE'),

  /** The settings of a new online round. The timer is in seconds. */
  getOnlineGameSettings: () => ({
    showPins: GameSettings.getShowPins(),
    gameType: GameSettings.getGameType(),
    countryMode: GameSettings.getCountryMode(),
    gameTimer: 30,
    showCountryForCapitals: GameSettings.getShowCountryForCapitals(),
  }),
};

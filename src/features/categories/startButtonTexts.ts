import { GameMode, type GameRoundType } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { localizedString } from '@/localisation/localizedString';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import { getRoundLength } from '@/quiz/rounds/getRoundLength';

export interface StartButtonState {
  gameMode: GameMode;
  /** Length of play rounds. */
  roundType: GameRoundType;
  category?: QVStaticCategory | null;
  /** The player has a record of the category. */
  hasPlayed?: boolean;
  /** The number of players who pass the phone around. */
  numActivePlayers?: number;
  /** The sheet of local players is open. */
  showMultiplayer?: boolean;
  /** The sheet of all settings is open. */
  showStartGame?: boolean;
}

const getMostPlayers = () => SettingsManager.getConfiguration().GAME.MAX_PLAYERS;

/** Whether there are too few or too many players to pass the phone around. */
export const arePlayersWrong = ({ gameMode, numActivePlayers = 0 }: StartButtonState) =>
  gameMode === GameMode.LOCAL_MULTIPLAYER && (numActivePlayers <= 1 || numActivePlayers > getMostPlayers());

/** How many places a play round could ask for, and how many it will. */
function countLocations({ gameMode, roundType, category }: StartButtonState) {
  if (gameMode === GameMode.LEARN) return { available: 0, asked: null };
  const available = category?.getNumLocationsForCurrentLevel(gameMode) ?? 0;
  return { available, asked: getRoundLength(roundType, available) };
}

/** Title and subtitle of the start button. */
export function getStartButtonTexts(state: StartButtonState) {
  const { available, asked } = countLocations(state);
  return { ...getTitle(state, available, asked), subtitle: getSubtitle(state, asked || available) };
}

function getTitle(state: StartButtonState, available: number, asked: number | null) {
  const { gameMode, showStartGame = false, showMultiplayer = false, numActivePlayers } = state;
  const addPlayers = localizedString('game_multiplayer_add_players');
  const { DARK_BACKGROUND, PRIMARY } = StyleConstants.COLORS;
  if (arePlayersWrong(state)) {
    const most = getMostPlayers();
    const tooMany = localizedString('game_multiplayer_maximum_players', { numPlayers: most });
    return { title: Number(numActivePlayers) > most ? tooMany : addPlayers, color: DARK_BACKGROUND };
  }
  if (gameMode === GameMode.LOCAL_MULTIPLAYER && showMultiplayer)
    return { title: addPlayers, color: PRIMARY };
  const { startButtonTitle } = GameUtils.getStartButton(
    gameMode,
    false,
    showStartGame,
    showMultiplayer,
    available,
    asked,
    numActivePlayers,
  );
  return { title: startButtonTitle, color: PRIMARY };
}

function getSubtitle(state: StartButtonState, count: number): string | null {
  const { gameMode, category, hasPlayed, numActivePlayers = 0 } = state;
  if (gameMode === GameMode.LOCAL_MULTIPLAYER) {
    if (numActivePlayers <= 1) return localizedString('subtitle_min_players', { count: 2 });
    return localizedString('subtitle_players', { count: numActivePlayers });
  }
  const firstRound = localizedString('subtitle_start_first_round');
  if (gameMode !== GameMode.LEARN || !category?.levelsEnabled) {
    if (gameMode === GameMode.PLAY && count > 0) return localizedString('subtitle_random_round', { count });
    return hasPlayed ? null : firstRound;
  }
  const open = category.getOpenLevel();
  if (!open) return null;
  const { level, done, total } = open;
  if (level <= 1 && done === 0) return firstRound;
  const left = total - done;
  return left > 0 ? localizedString('subtitle_locations_to_complete_level', { count: left, level }) : null;
}

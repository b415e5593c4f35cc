import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { localizedString } from '@/localisation/localizedString';

export interface StartButton {
  startButtonTitle: string;
  startButtonColor: string;
}

const { PRIMARY, DARK_BACKGROUND } = StyleConstants.COLORS;

const ready = (key: string, values?: Record<string, number>): StartButton => ({
  startButtonTitle: localizedString(key, values),
  startButtonColor: PRIMARY,
});

/** For a round that can't start with these players. */
const blocked = (key: string, values?: Record<string, number>): StartButton => ({
  startButtonTitle: localizedString(key, values),
  startButtonColor: styleUtils.lighten(DARK_BACKGROUND, 10),
});

function forPlayers(count: number | null | undefined): StartButton {
  const most = SettingsManager.getConfiguration().GAME.MAX_PLAYERS;
  if (!count || count <= 1) return blocked('game_multiplayer_add_players');
  if (count > most) return blocked('game_multiplayer_maximum_players', { numPlayers: most });
  return ready('game_multiplayer_start_with_players', { numPlayers: count });
}

/** The text of the dashboard's start button, depending on the open sheets and the chosen mode. */
export function getStartButton(
  gameMode: GameMode,
  repetitionMode: boolean,
  showStartGame: boolean,
  showMultiplayer: boolean,
  numLocations?: number | null,
  numRoundLocations?: number | null,
  numActivePlayers?: number | null,
): StartButton {
  if (!showStartGame && !showMultiplayer) return ready('button_start_game');
  if (gameMode === GameMode.LEARN)
    return ready(repetitionMode ? 'button_start_repetition_mode' : 'button_start_learn_mode');
  if (gameMode === GameMode.LOCAL_MULTIPLAYER)
    return showMultiplayer ? forPlayers(numActivePlayers) : ready('game_multiplayer_start_round');
  const count = numRoundLocations || numLocations;
  return count ? ready('button_start_with_locations', { count }) : ready('button_start_game');
}

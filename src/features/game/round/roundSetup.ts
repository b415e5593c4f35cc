/*
 * Prepares the data of a round: checks the number of players, merges the settings and creates the
 * player records with empty totals. `checkSettings` and `buildSettings` both let the round's own
 * mode win over the stored one, so the check applies to the mode that will be played.
 */
import { DEFAULT_PLAYER_ID, GameMode } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Player } from '@/data/userdata/Player';
import { localizedString } from '@/localisation/localizedString';
import type { GamePlayer, GameRoundSettings } from '@/store/gameRecords';
import type { CustomSettings } from './pendingStart';

const FEWEST_PLAYERS = 2;

/** Throws an error whose message tells the player why the round can't start. */
export function checkSettings(customSettings?: CustomSettings): void {
  const gameMode = customSettings?.gameMode ?? GameSettings.getGameMode();
  if (gameMode !== GameMode.LOCAL_MULTIPLAYER) return;
  const count = Player.getActive().length;
  const numPlayers = SettingsManager.getConfiguration().GAME.MAX_PLAYERS;
  if (count < FEWEST_PLAYERS) throw new Error(localizedString('game_multiplayer_add_players'));
  // Both limits are inclusive: with a maximum of 4, two to four players pass and five throw.
  if (count > numPlayers)
    throw new Error(localizedString('game_multiplayer_maximum_players', { numPlayers }));
}

/** The stored game settings, changed by those of this round. */
export function buildSettings(
  category: QVStaticCategory | null,
  customSettings?: CustomSettings,
): GameRoundSettings {
  // The round's own values come last and win, even over `categoryId`. Leave a key out to keep the
  // stored value, since an explicit undefined would replace it.
  const settings: GameRoundSettings = {
    gameMode: GameSettings.getGameMode(),
    gameRoundType: GameSettings.getGameRoundType(),
    showPins: GameSettings.getShowPins(),
    gameType: GameSettings.getGameType(),
    countryMode: GameSettings.getCountryMode(),
    categoryId: category?.uuid,
    ...customSettings,
  };
  // Tests the merged mode, and replaces any `showTotalScore` that came with the custom settings.
  return category && settings.gameMode === GameMode.PLAY
    ? { ...settings, showTotalScore: category.getTotalRoundsPlay() > 0 }
    : settings;
}

/** All players of the round by id. */
export function buildPlayers(gameMode: GameMode): Record<string, GamePlayer> {
  const people =
    gameMode === GameMode.LOCAL_MULTIPLAYER
      ? Player.getActive().items
      : [{ uuid: DEFAULT_PLAYER_ID, username: 'Player' }];
  // The keys must match the `userId` of the answers, as `addTotals` looks players up by it and
  // adds to these zeros.
  return Object.fromEntries(
    people.map(({ uuid, username }) => [
      uuid,
      { uuid, username: username ?? '', totalDistance: 0, totalResults: 0 },
    ]),
  );
}

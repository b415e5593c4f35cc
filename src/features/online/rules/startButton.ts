import {
  type OnlineGame,
  OnlineGameTypes,
  type OnlineGameUser,
  type OnlineRound,
  RoundStates,
} from '@shared/records/online';
import { canEndRound } from '@shared/rules/onlineGames';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';

export interface StartButtonState {
  game: OnlineGame | null;
  round: OnlineRound | null;
  /** The player's entry in the game. */
  user: OnlineGameUser | null;
  isServer: boolean;
  /** The host's name. */
  serverName: string;
  /** Whether the sheet with the settings of the next round is open. */
  showStartGame: boolean;
  /** The number of questions in a new round. */
  numRoundLocations: number;
  /** Whether a round is being created, started or ended. */
  isLoading: boolean;
  versionMismatch: boolean;
  /** Whether this version of the app knows the category. */
  hasCategory: boolean;
  waitingForPlayers: boolean;
}

interface StartButton {
  startButtonTitle: string;
  startButtonColor: string;
  startButtonEnabled: boolean;
}

const READY = StyleConstants.COLORS.PRIMARY;
const WAITING = styleUtils.darken(StyleConstants.COLORS.DARK_BACKGROUND, 5);

function button(
  title: string,
  startButtonEnabled: boolean,
  startButtonColor = startButtonEnabled ? READY : WAITING,
): StartButton {
  return { startButtonTitle: title, startButtonColor, startButtonEnabled };
}

/** Whether the host can end a round that others are still playing. */
export const checkServerCanEndRound = (game: OnlineGame | null, round: OnlineRound | null) =>
  game !== null && round !== null && canEndRound(game, round, now() / 1000);

/** The text of the large button in the lobby: the next step, or whom the game is waiting for. */
export function getStartButton(state: StartButtonState): StartButton {
  const { game, isServer, versionMismatch, hasCategory, waitingForPlayers } = state;
  if (versionMismatch || !hasCategory)
    return button(localizedString('multiplayer_error_version_mismatch'), isServer, WAITING);
  if (waitingForPlayers) return button(localizedString('online_button_wait_players'), false);
  if (state.showStartGame || state.isLoading)
    return button(localizedString('button_start_with_locations', { count: state.numRoundLocations }), true);
  if (game?.type === OnlineGameTypes.LIVE)
    return isServer ? button(localizedString('onlinebutton_start_new_round'), true) : waitForServer(state);
  if (game?.type !== OnlineGameTypes.ROUNDS) return button(localizedString('Start'), true);
  if (game.currentRoundState === RoundStates.ACTIVE) return getButtonOfRunningRound(state);
  return isServer ? button(localizedString('onlinebutton_create_round'), true) : waitForServer(state);
}

const waitForServer = ({ serverName }: StartButtonState) =>
  button(localizedString('multiplayer_wait_server', { username: serverName }), false);

function getButtonOfRunningRound({ game, round, user, isServer }: StartButtonState): StartButton {
  if (user?.currentRoundFinished) {
    return isServer && checkServerCanEndRound(game, round)
      ? button(localizedString('online_button_end_round'), true, WAITING)
      : button(localizedString('onlinebutton_wait_next_round'), false);
  }
  return button(
    localizedString(user?.currentRoundStarted ? 'onlinebutton_continue_round' : 'onlinebutton_play_round'),
    true,
  );
}

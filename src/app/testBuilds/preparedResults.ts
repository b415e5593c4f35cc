import {
  DEFAULT_PLAYER_ID,
  GameMode,
  GameRoundType,
  GameStates,
  GameTaskState,
  ResultStatus,
} from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { GameSettings } from '@/core/settings/GameSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Player } from '@/data/userdata/Player';
import { GameManager } from '@/features/game';
import type { GameTask } from '@/store/gameRecords';
import { gameActions } from '@/store/gameReducer';
import { store } from '@/store/store';

/** The results open when the start screen has gone, ms. */
const SETTLED = 1000;

type Result = readonly [ResultStatus, metres: number];
const RIGHT: Result = [ResultStatus.RIGHT, 0];
/** The results of the questions, repeated until the end of the round. */
const MIXED: readonly Result[] = [RIGHT, RIGHT, RIGHT, [ResultStatus.CLOSE, 180], [ResultStatus.WRONG, 1400]];

function finish(task: GameTask, [resultStatus, distance]: Result): GameTask {
  const coordinate = QVStaticLocation.getById(task.locationId)?.getCoordinates();
  if (!coordinate) return task;
  const answer = {
    userId: DEFAULT_PLAYER_ID,
    coordinate,
    confirmed: true,
    isConfirming: false,
    resultStatus,
    distance,
    ...(resultStatus === ResultStatus.RIGHT && { locationId: task.locationId }),
  };
  return { ...task, state: GameTaskState.FINISHED, answers: { [DEFAULT_PLAYER_ID]: answer } };
}

/** Plays a round to its end by itself. */
function endRound(category: QVStaticCategory, gameMode: GameMode, results: readonly Result[]): void {
  // Rounds of "ten" are shorter in test builds and wouldn't contain all results.
  const gameRoundType = gameMode === GameMode.PLAY ? GameRoundType.TWENTYFIVE : GameRoundType.TEN;
  if (!GameManager.initializeGame(category, { gameMode, gameRoundType })) return;
  const tasks = Object.values(store.getState().game.gameTasks)
    .sort((a, b) => a.index - b.index)
    .map((task, place) => finish(task, results[place % results.length]));
  store.dispatch(
    gameActions.updateGameTasks(Object.fromEntries(tasks.map((task) => [task.uuid, task])), true),
  );
  const totalDistance = tasks.reduce(
    (sum, task) => sum + (task.answers[DEFAULT_PLAYER_ID]?.distance ?? 0),
    0,
  );
  const player = { uuid: DEFAULT_PLAYER_ID, username: 'Player', totalDistance, totalResults: tasks.length };
  store.dispatch(gameActions.updatePlayers({ [player.uuid]: player }));
  store.dispatch(gameActions.switchToNextPlayer(player));
}

/**
 * A round with right, close and wrong answers. In a learn round the player has completed a level and learnt five
 * places.
 */
export function showResults(category: QVStaticCategory, gameMode: GameMode): void {
  endRound(category, gameMode, MIXED);
  if (gameMode === GameMode.LEARN) markGains(category);
  setTimeout(GameManager.endGame, SETTLED);
}

function markGains(category: QVStaticCategory): void {
  const level = Math.max(1, category.getCurrentLevel(GameMode.LEARN) - 1);
  const completed = Math.max(0, category.getCompletedCountForCurrentLevel(GameMode.LEARN) - 5);
  store.dispatch(gameActions.setSessionStart(level, completed, 0));
}

/** A round with only right answers, by a player who hasn't been invited to anything yet. */
export function showPerfectResults(category: QVStaticCategory): void {
  SettingsManager.setValue('DC_INVITE_PLAYED', false);
  SettingsManager.setValue('PROMO_QUEUE', []);
  SettingsManager.setValue('PROMO_SEEN_KEYS', []);
  SettingsManager.setValue('ROUNDS_PLAYED', 0);
  endRound(category, GameMode.LEARN, [RIGHT]);
  markGains(category);
  setTimeout(GameManager.endGame, SETTLED);
}

/** The players, with the sum of the distances by which they missed, in metres. The winner is first. */
const PLAYERS = [
  ['Ada', 1250],
  ['Ben', 3400],
  ['Cleo', 7800],
] as const;

/** The results of three players who share a phone. */
export function showLocalPlayersResults({ uuid: categoryId }: QVStaticCategory): void {
  const settings = {
    gameMode: GameMode.LOCAL_MULTIPLAYER,
    gameRoundType: GameSettings.getGameRoundType(),
    gameType: GameSettings.getGameType(),
    showPins: GameSettings.getShowPins(),
    countryMode: GameSettings.getCountryMode(),
    categoryId,
  };
  const players = PLAYERS.map(([username, totalDistance], place) => ({
    uuid: `player-${place + 1}`,
    username,
    totalDistance,
    totalResults: 5,
    rank: place + 1,
  }));
  store.dispatch(gameActions.initializeSettings(settings));
  store.dispatch(
    gameActions.updatePlayers(Object.fromEntries(players.map((player) => [player.uuid, player]))),
  );
  store.dispatch(gameActions.changeState(GameStates.FINAL_RESULTS));
  NavigationManager.navigate('Game');
}

/** Starts a round for two players, which is the smallest number. */
export function startLocalRound(category: QVStaticCategory): void {
  if (Player.getActive().length < 2) for (const [username] of PLAYERS) Player.createPlayer(username);
  GameManager.startGameWithCategory(category, { gameMode: GameMode.LOCAL_MULTIPLAYER });
}

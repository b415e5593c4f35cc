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
import { gameActions } from '@/store/gameActions';
import type { GameTask } from '@/store/gameRecords';
import { store } from '@/store/store';

/** Results open once the start-up screen has settled. */
const SETTLED = 1000;

type Result = readonly [ResultStatus, metres: number];
const RIGHT: Result = [ResultStatus.RIGHT, 0];
/** Question by question, over and over. */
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

/** A round that has been played to its end, without a touch. */
function endRound(category: QVStaticCategory, gameMode: GameMode, results: readonly Result[]): void {
  // A round of "ten" is too short in test builds to show them all.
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

/** Some answers right, some near, some wrong. A learn round has gained a level and five places. */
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

/** All right, for a player who hasn't been invited to anything yet. */
export function showPerfectResults(category: QVStaticCategory): void {
  SettingsManager.setValue('DC_INVITE_PLAYED', false);
  SettingsManager.setValue('PROMO_QUEUE', []);
  SettingsManager.setValue('PROMO_SEEN_KEYS', []);
  SettingsManager.setValue('ROUNDS_PLAYED', 0);
  endRound(category, GameMode.LEARN, [RIGHT]);
  markGains(category);
  setTimeout(GameManager.endGame, SETTLED);
}

/** Names, with the metres by which they missed altogether; the winner first. */
const PLAYERS = [
  ['Ada', 1250],
  ['Ben', 3400],
  ['Cleo', 7800],
] as const;

/** What three players see who have passed the phone around. */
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

/** A round for several players needs at least two. */
export function startLocalRound(category: QVStaticCategory): void {
  if (Player.getActive().length < 2) for (const [username] of PLAYERS) Player.createPlayer(username);
  GameManager.startGameWithCategory(category, { gameMode: GameMode.LOCAL_MULTIPLAYER });
}

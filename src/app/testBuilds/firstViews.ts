/*
 * Maps each test variant to the screen, round or prompt that it opens at the start. Small wrappers
 * build the entries: one pair decides whether the entry answers 'stop', and `soon` delays the work
 * until the first screen is there. Most of the work is left to the managers and to the prepared
 * results. The live game takes the longest path, through an account, the player's document and the
 * list of games, and each stage has to wait for the one before.
 */
import { DashboardModes, GameMode } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { GameManager } from '@/features/game';
import { OnlineManager, onlineSelectors } from '@/features/online';
import { Logger } from '@/platform/logger';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { showRatingPrompt } from '@/services/rating';
import { store } from '@/store/store';
import type { ByVariant } from './install';
import { createMockLiveGame, createMockRoundsGame, openMockGame } from './mockOnlineGames';
import { withCategory } from './preparations';
import { showLocalPlayersResults, showPerfectResults, showResults, startLocalRound } from './preparedResults';

/**
 * The answer is 'stop' for a view that takes the dashboard's place and undefined for one that
 * appears on it.
 */
type FirstView = () => 'stop' | undefined;

/** Waits until the first screen has replaced the start screen, ms. */
const SETTLED = 1000;
const nothing = () => {};

/**
 * Answers as soon as `run` returns. Work that it has merely scheduled or started, such as with
 * `soon`, goes on afterwards.
 */
const andStop = (run: () => void) => (): 'stop' => {
  run();
  return 'stop';
};
/**
 * `void` drops whatever `run` returns, so a result can't be mistaken for an answer.
 */
const andGoOn = (run: () => void) => (): undefined => void run();
/**
 * Returns a function, so the second starts to count when the variant's view is opened and not when
 * the table below is built.
 */
const soon = (run: () => void) => () => void setTimeout(run, SETTLED);

/**
 * Several variants share this, since they differ in how the round behaves and not in how it
 * starts. Without a last category no round starts, yet the answer is still 'stop'.
 */
const playLastCategory = andStop(() => {
  const category = QVStaticCategory.getLast();
  if (category) GameManager.startGameWithCategory(category);
});

/** What a variant opens instead of the dashboard, or on it. */
export const firstViews: ByVariant<FirstView> = {
  TESTING_RATING: andGoOn(soon(showRatingPrompt)),
  TESTING_SPECIFIC_LOCATION: playLastCategory,
  TESTING_WIKIPEDIA: playLastCategory,
  TESTING_GAMEMODE: playLastCategory,
  TESTING_LEVEL_COMPLETION: playLastCategory,
  TESTING_AGE_GATE: andGoOn(() =>
    PrivacyManager.showAgeGate(
      () => Logger.log('[TEST] age gate passed'),
      () => Logger.log('[TEST] age gate refused'),
    ),
  ),
  TESTING_MULTIPLAYER: andStop(() => withCategory('Countries of the World', startLocalRound)),
  TESTING_MULTIPLAYER_RESULTS: andStop(() => withCategory('Countries of the World', showLocalPlayersResults)),
  TESTING_RESULTS: andStop(() =>
    withCategory('Countries in Europe', (category) => showResults(category, GameMode.LEARN)),
  ),
  TESTING_RESULTS_PLAY: andStop(() =>
    withCategory('Countries in Europe', (category) => showResults(category, GameMode.PLAY)),
  ),
  TESTING_RESULTS_INVITE: andStop(() => withCategory('Countries in Europe', showPerfectResults)),
  TESTING_REPETITION_MODE: andStop(GameManager.startGameWithRepetitionMode),
  TESTING_GAME_SIMULATION: andStop(() =>
    withCategory('Italian provinces', (category) => GameManager.startGameWithCategory(category)),
  ),
  TESTING_MAPZOOM: andStop(soon(() => NavigationManager.navigate('MapTest'))),
  TESTING_CLOUD_USER_PROMPT: andGoOn(soon(DialogsManager.showCloudUserPrompt)),
  TESTING_DASHBOARD: andStop(nothing),
  TESTING_ONLINE_GAME: andStop(soon(openLiveGame)),
  TESTING_ONLINE_DASHBOARD_LIVE: andStop(soon(() => openMockGame(createMockLiveGame))),
  TESTING_ONLINE_DASHBOARD_ROUNDS: andStop(soon(() => openMockGame(createMockRoundsGame))),
  TESTING_LANDMARK_IMAGE_CHALLENGE: andStop(soon(() => NavigationManager.navigate('LandmarkImageChallenge'))),
  TESTING_DIALOGS: andGoOn(showAllPrompts),
  SCREENSHOT: andStop(() => NavigationManager.navigate('Screenshots')),
  RELEASE_FULL_TEST: andStop(() => NavigationManager.navigate('ReleaseTest')),
};

/** Opens the player's live game or creates one. The first start also creates the account for it. */
async function openLiveGame(): Promise<void> {
  await OnlineManager.initialize(store.dispatch, store.getState);
  // An account is created only if nobody is signed in. If that fails, the start ends here with a
  // log entry.
  if (!FirebaseManager.getUserId() && !(await FirebaseManager.createSyntheticAccount('Tester'))) {
    Logger.log('[TEST] a live game needs an account');
    return;
  }
  const name = 'testOnlineGame';
  // Calls without a document are ignored. The first one with a document removes the callback, so
  // later changes of the account don't open the game again.
  FirebaseManager.registerAuthStateChangedCallback(name, (_, document) => {
    if (!document) return;
    FirebaseManager.unregisterAuthStateChangedCallback(name);
    // The games load after the player's document.
    setTimeout(openOwnLiveGame, SETTLED);
  });
  // Runs the callbacks by hand, so that a player who was signed in before the registration doesn't
  // have to wait for a change of the account.
  FirebaseManager.triggerAuthStateChangedCallbacks();
}

function openOwnLiveGame(): void {
  AppSettings.setDashboardMode(DashboardModes.CATEGORIES, GameMode.MULTIPLAYER);
  NavigationManager.navigate('Dashboard');
  // Only a live game that the player hosts counts. One that the player merely joined is passed
  // over, and a new game is created instead.
  const own = onlineSelectors
    .getGameItems(store.getState())
    .find(({ isServer, game }) => isServer && game.type === 'live');
  if (own) OnlineManager.openGame(own.gameId);
  else void OnlineManager.createGame('live');
}

/**
 * Requests the prompts in one go without waiting for answers. The callbacks passed here do
 * nothing, so answering has no effect through them.
 */
function showAllPrompts(): void {
  DialogsManager.showSupportPrompt();
  DialogsManager.showCloudActivationPrompt();
  DialogsManager.showCloudDeactivationPrompt(nothing);
  DialogsManager.showCloudUserPrompt();
  DialogsManager.showCloudCredentialsPrompt();
  DialogsManager.showLearnResetPrompt();
  DialogsManager.showNotificationsPrompt();
  DialogsManager.showFeedbackPrompt();
  DialogsManager.showMultiplayerInvitePrompt('test-game-id', 'Tester');
  DialogsManager.showDeleteAccountPrompt();
  DialogsManager.showWelcomeBackPrompt();
  DialogsManager.showAgeGate(nothing, nothing);
}

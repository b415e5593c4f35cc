import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { Continents, GameMode, GameRoundType, GameStates, GameType, ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { JourneyManager } from '@/data/JourneyManager';
import { EUROPE_ID, getCategory } from '@/data/testing/fixture';
import { Player } from '@/data/userdata/Player';
import { Score } from '@/data/userdata/Score';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { resetClock } from '@/platform/clock';
import { store } from '@/store/store';
import { GameManager } from './GameManager';
import { gameSelectors } from './gameSelectors';
import { advanceJourney } from './overlays/nextCategory';
import {
  answer,
  currentTask,
  game,
  openGame,
  routes,
  sounds,
  start,
  statusOf,
  tapBeside,
} from './testing/playRound';

const { LEARN, PLAY, LOCAL_MULTIPLAYER } = GameMode;
const { RIGHT, CLOSE, WRONG, DISTANCE } = ResultStatus;
const CAPITALS = 'capitals-of-europe';
const ROUND_OF_TEN = { gameMode: PLAY, gameRoundType: GameRoundType.TEN };

beforeEach(openGame);
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

const recordOf = (locationId = '') => UserdataLocation.getForLocation(locationId, false);
const counters = () => [AppSettings.getRoundsEnded(), AppSettings.getLearnRoundsCompleted()];

describe('a learn round', () => {
  test('goes on through a level and past its last question', () => {
    const europe = getCategory(EUROPE_ID);
    const places = europe.getLocationsPerLevel(1);
    start(EUROPE_ID, { gameMode: LEARN });
    expect(game()).toMatchObject({
      gameState: 'active',
      sessionStartLevel: 1,
      sessionStartCompletedCount: 0,
    });

    // The card of a finished level reads the stored level whenever the count of right answers rises.
    const levels: number[] = [];
    const stopWatching = store.subscribe(() => {
      levels[game().numCorrectGameTasks] ??= europe.getCurrentLevel(LEARN);
    });
    for (let asked = 0; asked < places + 3; asked++) {
      expect(answer('right')).toBe(RIGHT);
      expect(game().gameState).toBe('round_results');
      GameManager.closeGameTask();
    }
    stopWatching();
    expect(levels.slice(places - 1, places + 1)).toEqual([1, 2]);
    expect(game()).toMatchObject({ gameState: 'active', numCorrectGameTasks: places + 3 });

    const before = counters();
    GameManager.endGame();
    expect(game().gameState).toBe('final_results');
    expect(routes.at(-1)).toBe('Results');
    expect(counters()).toEqual(before.map((count) => count + 1));
    expect(Score.getAll().length).toBe(0);
  });

  test('a place that is asked again keeps one result', () => {
    start('us-states', { gameMode: LEARN });
    for (let asked = 0; asked < 4; asked++) {
      answer('wrong');
      GameManager.closeGameTask();
    }
    const again = currentTask()?.locationId;
    answer('right');
    const finished = gameSelectors.getFinishedGameTasks(store.getState());
    expect(finished.map(({ locationId }) => locationId).sort()).toEqual([
      'california',
      'hawaii',
      'texas',
      'washington',
    ]);
    expect(finished.find(({ locationId }) => locationId === again)?.answers.player.resultStatus).toBe(RIGHT);
    expect(gameSelectors.getNumResultsCorrect(store.getState())).toBe(1);

    GameManager.closeGameTask();
    const third = currentTask()?.locationId;
    GameManager.revealAnswer();
    const latest = gameSelectors.getFinishedGameTasks(store.getState());
    expect(latest).toHaveLength(4);
    expect(latest.find(({ locationId }) => locationId === third)?.answers).toEqual({});
  });

  test('a revealed question counts for nothing but is in the results', () => {
    start(EUROPE_ID, { gameMode: LEARN });
    const asked = currentTask()?.locationId;
    GameManager.revealAnswer();
    GameManager.setAnswer({ latitude: 0, longitude: 0 });
    expect(game()).toMatchObject({ gameState: 'revealed', numCorrectGameTasks: 0, numWrongGameTasks: 0 });
    expect(currentTask()?.answers).toEqual({});
    expect(recordOf(asked)).toBeNull();
    GameManager.closeGameTask();
    GameManager.endGame();
    const [result] = gameSelectors.getResultsLocations(store.getState());
    expect(result).toMatchObject({ location: { uuid: asked }, resultStatus: undefined });
  });
});

describe('a play round', () => {
  test('of ten taps on the map: right, close and far', () => {
    start(CAPITALS, ROUND_OF_TEN);
    for (const degrees of [0.1, 0.3, 10]) {
      tapBeside(degrees);
      GameManager.closeGameTask();
    }
    for (let rest = 0; rest < 7; rest++) {
      tapBeside(0);
      GameManager.closeGameTask();
    }
    const results = gameSelectors.getResultsLocations(store.getState());
    expect(results.map(({ resultStatus }) => resultStatus)).toEqual([
      RIGHT,
      CLOSE,
      DISTANCE,
      ...Array(7).fill(RIGHT),
    ]);
    expect(game()).toMatchObject({
      gameState: 'final_results',
      numCorrectGameTasks: 10,
      numWrongGameTasks: 0,
    });
    expect(routes.at(-1)).toBe('Results');

    const distance = game().players.player.totalDistance;
    expect(distance / 1000).toBeCloseTo(10.3 * 111.2, -1);
    expect(Score.getAll().items).toMatchObject([{ categoryId: CAPITALS, locations: 10, distance }]);
    expect(getCategory(CAPITALS).getAverageDistance()).toBe(distance / 10);
  });

  test('on areas a tap on the wrong one is wrong, however near', () => {
    start(EUROPE_ID, ROUND_OF_TEN);
    expect(answer('wrong')).toBe(WRONG);
    expect(game()).toMatchObject({ numCorrectGameTasks: 0, numWrongGameTasks: 1 });
    expect(sounds).toEqual(['PIN', 'FAIL']);
  });

  test('has no more questions than the category', () => {
    start('countries-in-asia', ROUND_OF_TEN);
    expect(gameSelectors.getSortedGameTasks(store.getState()).map(({ index }) => index)).toEqual([
      0, 1, 2, 3, 4, 5,
    ]);
  });
});

describe('answers that confirm themselves', () => {
  test.each([
    ['multiple choice', () => GameSettings.setGameType(GameType.OPTIONS), 4],
    ['pins on the map', () => GameSettings.setShowPins(true), 10],
  ])('%s: the last choice within 250 ms counts, once', (_name, choose, numOptions) => {
    choose();
    start(CAPITALS, { gameMode: LEARN });
    const options = gameSelectors.getLocationOptions(store.getState()) ?? [];
    expect(options).toHaveLength(numOptions);
    const asked = options.find(({ uuid }) => uuid === currentTask()?.locationId);
    const other = options.find((location) => location !== asked);
    GameManager.setAnswer(other?.getCoordinates() ?? { latitude: 0, longitude: 0 }, other);
    vi.advanceTimersByTime(200);
    GameManager.setAnswer(asked?.getCoordinates() ?? { latitude: 0, longitude: 0 }, asked);
    vi.advanceTimersByTime(200);
    expect(game().gameState).toBe('active');
    vi.advanceTimersByTime(100);
    expect([game().gameState, statusOf()]).toEqual(['round_results', RIGHT]);
    expect(recordOf(asked?.uuid)?.combinedRepetitions).toBe(1);
    expect(recordOf(other?.uuid)).toBeNull();
  });

  test('a choice among too few becomes a question on the bare map', () => {
    GameSettings.setGameType(GameType.OPTIONS);
    start('us-states', { gameMode: LEARN });
    expect(currentTask()?.optionLocationIds).toHaveLength(4);
    vi.spyOn(getCategory('us-states'), 'getLocationsFiltered').mockReturnValue(
      getCategory('us-states').locations.slice(0, 3),
    );
    GameManager.revealAnswer();
    GameManager.closeGameTask();
    expect(currentTask()).toMatchObject({ gameType: GameType.MAP, showPins: false });
    expect(gameSelectors.getLocationOptions(store.getState())).toBeNull();
  });

  test('in speed mode a right answer leads on at once, a wrong one shows', () => {
    GameSettings.setSpeedMode(true);
    start(EUROPE_ID, { gameMode: LEARN });
    const first = currentTask();
    answer('right');
    expect(game().gameState).toBe('active');
    expect(currentTask()?.uuid).not.toBe(first?.uuid);
    expect(recordOf(first?.locationId)?.combinedRepetitions).toBe(1);
    // The card of a finished level may still be open. Its button must not skip the new question.
    const second = currentTask();
    GameManager.closeGameTask();
    expect(currentTask()).toBe(second);
    answer('wrong');
    expect(game().gameState).toBe('round_results');
  });
});

describe('several players', () => {
  const play = () => start(EUROPE_ID, { gameMode: LOCAL_MULTIPLAYER, gameRoundType: GameRoundType.TEN });

  test('pass the phone, the leader first', () => {
    for (const name of ['Cleo', 'Ada', 'Ben']) Player.createPlayer(name);
    const [ada, ben, cleo] = Player.getActive().items.map(({ uuid }) => uuid);
    play();
    const turns: (string | null)[] = [];
    const metres: Record<string, number> = { [ada]: 10, [ben]: 0.1, [cleo]: 5 };
    for (let question = 0; question < 2; question++) {
      for (let turn = 0; turn < 3; turn++) {
        const player = game().currentPlayerId ?? '';
        turns.push(player);
        tapBeside(metres[player]);
      }
      expect(game().gameState).toBe('round_results');
      if (question === 0) GameManager.closeGameTask();
    }
    expect(turns).toEqual([ada, ben, cleo, ben, cleo, ada]);
    expect(gameSelectors.getSortedGamePlayers(store.getState())).toMatchObject([
      { username: 'Ben', rank: 1, totalResults: 2 },
      { username: 'Cleo', rank: 2, totalResults: 2 },
      { username: 'Ada', rank: 3, totalResults: 2 },
    ]);
    const effects = sounds.filter((sound) => !sound.startsWith('VOCALS'));
    expect(effects).toEqual(['PIN', 'PIN', 'PIN', 'WIN', 'PIN', 'PIN', 'PIN', 'WIN']);
    expect(recordOf(currentTask()?.locationId)).toMatchObject({ combinedRepetitions: 0 });

    GameManager.endGame();
    expect(game().gameState).toBe('final_results');
    expect(routes).not.toContain('Results');
    // The guests' results belong to no profile.
    expect(Score.getAll()).toHaveLength(0);
    play();
    expect(game().gameState).toBe('active');
  });

  test('are too few or too many', () => {
    const showError = vi.spyOn(AlertManager, 'showError');
    const started = AppSettings.getRoundsStarted();
    Player.createPlayer('Ada');
    play();
    for (let n = 0; n < 8; n++) Player.createPlayer(`Guest ${n}`);
    play();
    expect(showError.mock.calls).toEqual([['Add players'], ['Maximum 8 players']]);
    expect(routes.at(-1)).toBe('Dashboard');
    expect(AppSettings.getRoundsStarted()).toBe(started);
  });
});

describe('at the wrong moment', () => {
  test('a second close button press counts no second round', () => {
    start(EUROPE_ID, { gameMode: LEARN });
    const [ended, learnt] = counters();
    GameManager.endGame();
    GameManager.endGame();
    expect(counters()).toEqual([ended + 1, learnt]);
    expect(routes.at(-1)).toBe('Dashboard');
    expect(game()).toMatchObject({ gameState: 'idle', sessionStartLevel: null });
  });

  test('a tap right before the round is closed counts for nothing', () => {
    GameSettings.setGameType(GameType.OPTIONS);
    start(CAPITALS, ROUND_OF_TEN);
    answer('right');
    GameManager.closeGameTask();
    const asked = currentTask()?.locationId;
    GameManager.setAnswer({ latitude: 0, longitude: 0 }, getCategory(CAPITALS).locations[0]);
    GameManager.endGame();
    vi.advanceTimersByTime(1000);
    expect(recordOf(asked)).toBeNull();
    expect(Score.getAll().items).toMatchObject([{ locations: 1, totalLocations: 1 }]);
  });

  test('a confirmed answer is stored before anything is drawn, and in the score of the round', () => {
    start(CAPITALS, ROUND_OF_TEN);
    const asked = currentTask()?.locationId;
    GameManager.setAnswer({ latitude: 0, longitude: 0 });
    GameManager.confirmAnswer();
    expect(statusOf()).toBe(DISTANCE);
    expect(recordOf(asked)?.totalRoundsDistance).toBe(1);
    GameManager.endGame();
    expect(Score.getAll().items).toMatchObject([{ locations: 1, totalLocations: 1 }]);
  });

  test('late answers and double presses change nothing', () => {
    start(EUROPE_ID, { gameMode: LEARN });
    answer('right');
    const { gameTasks, numCorrectGameTasks } = game();
    GameManager.setAnswer({ latitude: 0, longitude: 0 });
    GameManager.confirmAnswer();
    GameManager.revealAnswer();
    GameManager.continueAfterBetweenCategory();
    vi.advanceTimersByTime(1000);
    expect(game()).toMatchObject({ gameState: 'round_results', numCorrectGameTasks });
    expect(game().gameTasks).toBe(gameTasks);
    GameManager.closeGameTask();
    const next = currentTask();
    GameManager.closeGameTask();
    GameManager.closeGameTask();
    expect(currentTask()).toBe(next);
  });

  test('a new round can be started while another runs; the old one is counted and stored', () => {
    start(CAPITALS, ROUND_OF_TEN);
    tapBeside(1);
    const [ended] = counters();
    start(EUROPE_ID, { gameMode: LEARN });
    expect(counters()[0]).toBe(ended + 1);
    expect(Score.getAll().items).toMatchObject([{ categoryId: CAPITALS, locations: 1 }]);
    expect(game()).toMatchObject({ gameState: 'active', settings: { categoryId: EUROPE_ID } });
    expect(routes).not.toContain('Results');
  });

  test.each<[GameStates, string]>([
    ['active', 'Results'],
    ['final_results', 'Dashboard'],
    ['idle', 'Dashboard'],
  ])('back key in state "%s" leads to "%s"', (state, route) => {
    start(EUROPE_ID, { gameMode: LEARN });
    answer('right');
    if (state === GameStates.ACTIVE) GameManager.closeGameTask();
    if (state === GameStates.FINAL_RESULTS) GameManager.endGame();
    if (state === GameStates.IDLE) GameManager.closeGame();
    expect(game().gameState).toBe(state);
    GameManager.handleBack();
    expect(routes.at(-1)).toBe(route);
  });

  test('the last of two starts wins', () => {
    GameManager.startGameWithCategory(getCategory(CAPITALS));
    start(EUROPE_ID);
    expect(GameManager.getCategory()?.uuid).toBe(EUROPE_ID);
    expect(GameManager.hasPendingInit()).toBe(false);
  });

  test('a round that cannot be built says why and leads back', () => {
    const showError = vi.spyOn(AlertManager, 'showError');
    const before = counters();
    start(EUROPE_ID, { categoryId: 'gone', gameMode: LEARN, gameRoundType: GameRoundType.TEN });
    expect(showError).toHaveBeenCalledWith('initializeGameTasks: No GameTasks found (1)');
    expect(routes.at(-1)).toBe('Dashboard');
    start(EUROPE_ID, { gameMode: LEARN });
    expect(game().gameState).toBe('active');
    expect(counters()).toEqual(before);
  });
});

test('an answer changes only the lists that it is in', () => {
  start(EUROPE_ID, { gameMode: LEARN });
  answer('right');
  GameManager.closeGameTask();
  const lists = () => {
    const { getFinishedGameTasks, getResultsLocations, getFinishedAndActiveGameTasks } = gameSelectors;
    return [getFinishedGameTasks, getResultsLocations, getFinishedAndActiveGameTasks].map((getList) =>
      getList(store.getState()),
    );
  };
  const [finished, results, started] = lists();
  GameManager.setAnswer({ latitude: 0, longitude: 0 });
  expect(lists()[0]).toBe(finished);
  expect(lists()[1]).toBe(results);
  expect(lists()[2]).not.toBe(started);
});

describe('next up', () => {
  const marks = () => [game().sessionStartLevel, game().sessionStartCompletedCount];

  test('starts the category of the button and moves the journey from its own step only', () => {
    JourneyManager.setContinent(Continents.EUROPE);
    expect(JourneyManager.getCurrentCategoryTitle()).toBe('Countries in Europe');
    start('countries-in-asia', { gameMode: LEARN });
    GameManager.startNextCategory(getCategory(EUROPE_ID));
    GameManager.startGame();
    expect(JourneyManager.getCurrentCategoryTitle()).toBe('Countries in Europe');
    expect(GameManager.getCategory()?.uuid).toBe(EUROPE_ID);
    GameManager.startNextCategory(getCategory(CAPITALS));
    GameManager.startGame();
    expect(JourneyManager.getCurrentCategoryTitle()).toBe('Capitals of Europe');
    expect(GameManager.getCategory()?.uuid).toBe(CAPITALS);
  });

  test('a finished category moves the journey on, from its own step only and at the end to the next continent', () => {
    const capitals = getCategory(CAPITALS);
    JourneyManager.setContinent(Continents.EUROPE);
    advanceJourney(capitals);
    expect(JourneyManager.getCurrentCategoryTitle()).toBe('Countries in Europe');
    advanceJourney(getCategory(EUROPE_ID));
    expect(JourneyManager.getCurrentCategoryTitle()).toBe('Capitals of Europe');
    advanceJourney(capitals);
    expect(JourneyManager.getCurrentCategory()?.title).toBe('Countries in Asia');
  });

  test('gains are counted since the first round of the same category', () => {
    start(EUROPE_ID, { gameMode: LEARN });
    answer('right');
    GameManager.endGame();
    start(EUROPE_ID, { gameMode: LEARN });
    expect(marks()).toEqual([1, 0]);
    answer('right');
    start(CAPITALS, { gameMode: LEARN });
    expect(marks()).toEqual([1, 0]);
    start(EUROPE_ID, { gameMode: LEARN });
    expect(marks()).toEqual([1, 2]);
  });
});

// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { MotionGlobalConfig } from 'motion/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { CountryModes, GameMode, GameRoundType, GameType } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { registerReviewHandlers } from '@/core/settings/reviewHandlers';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { settingsHandlers } from '@/data/settingsHandlers';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { answer } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { Player } from '@/data/userdata/Player';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { GameManager } from '@/features/game';
import { pressBackKey } from '@/platform/stack-view/backKey';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { store } from '@/store/store';
import { CategoriesDashboard } from './CategoriesDashboard';

// The map is replaced by a button that calls `interactionBlock` as soon as it is touched, which is
// how the tests touch the map.
vi.mock('./map/DashboardMapView', () => ({
  DashboardMapView: ({ interactionBlock }: { interactionBlock: () => void }) => (
    <button type="button" onPointerDown={interactionBlock}>
      Sea
    </button>
  ),
}));

// The dashboard is rendered without a navigator around it, so its focus is fixed; the rest of the
// module stays real.
vi.mock('@react-navigation/core', async (load) => ({ ...(await load<object>()), useIsFocused: () => true }));
// Any request gets an empty JSON object, so no test depends on a network.
vi.stubGlobal('fetch', async () => Response.json({}));

/**
 * Records the start of a game without running one.
 */
const startGame = vi.spyOn(GameManager, 'startGameWithCategory').mockImplementation(() => {});

// Settings, store and spy are shared by all tests, so each test begins by putting them back. This
// has to happen before rendering, so that the first render already shows Europe in learning mode.
beforeEach(async () => {
  MotionGlobalConfig.skipAnimations = true;
  await SettingsManager.initialize(store.dispatch);
  await openFixture();
  registerReviewHandlers(settingsHandlers);
  SettingsManager.setValue('LAST_TOPIC', 'countries');
  SettingsManager.setValue('LAST_CATEGORY', EUROPE_ID);
  GameSettings.setGameMode(GameMode.LEARN);
  startGame.mockClear();
  store.dispatch(onlineActiveActions.reset());
  render(<CategoriesDashboard OnlineTab={() => 'games with friends'} OnlineGame={() => 'open game'} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
});

/** Taps a control. Handlers of the touch itself run before those of the press. */
async function tap(element: HTMLElement): Promise<void> {
  // Each event has its own `act`, so what the touch changes is rendered before the click follows.
  // Otherwise a drawer that closes on touch would still be there for the click.
  await act(async () => void fireEvent.pointerDown(element));
  await act(async () => void fireEvent.pointerUp(element));
  await act(async () => void fireEvent.click(element));
  await settle();
}
/** Waits for frames rather than milliseconds: on a busy machine frames are late, but stay in order. */
const settle = () =>
  act(async () => {
    for (let frame = 0; frame < 4; frame++) await new Promise((resolve) => requestAnimationFrame(resolve));
  });
/**
 * The test id can occur more than once, so the first match is taken.
 */
const row = (categoryId: string) => screen.getAllByTestId(`DASHBOARD_CATEGORY_${categoryId}`)[0];
/**
 * The row of the world serves as the sign of an open drawer. The row of Europe can't, because as
 * the chosen category it is also there while the drawer is closed.
 */
const isDrawerOpen = () => screen.queryByTestId(`DASHBOARD_CATEGORY_${WORLD_ID}`) !== null;
const chosen = () => [SettingsManager.getValue('LAST_TOPIC'), SettingsManager.getValue('LAST_CATEGORY')];

test('chooses topic and category in the drawer, without making records', async () => {
  await tap(row(EUROPE_ID));
  expect(isDrawerOpen()).toBe(true);
  // Changing the topic also moves the choice to a category of that topic.
  await tap(screen.getByText('More'));
  expect(chosen()).toEqual(['more', 'capitals-of-europe']);
  await tap(row('us-states'));
  expect(chosen()).toEqual(['more', 'us-states']);
  expect(screen.getAllByText('US States')).toHaveLength(1);
  // Looking through categories must not create user data for them.
  expect(UserdataCategory.getAll().length).toBe(0);
});

test('the drawer closes at a touch elsewhere, which still reaches what it meant', async () => {
  await tap(row(EUROPE_ID));
  // One tap has to do both: close the drawer and switch the mode. A layer that swallowed the touch
  // would fail the second check.
  await tap(screen.getByTestId('GAME_MODE_PLAY'));
  expect(isDrawerOpen()).toBe(false);
  expect(GameSettings.getGameMode()).toBe(GameMode.PLAY);

  await tap(row(EUROPE_ID));
  await tap(screen.getByLabelText('Settings'));
  expect(isDrawerOpen()).toBe(false);
  expect(screen.getByRole('dialog').textContent).toContain('Number of locations');
});

test('a panel of the pills closes at a touch of the map; for places it stays open for their pins', async () => {
  // A function, because the panel has to be looked up anew after each tap.
  const panel = () => screen.queryByTestId('GAME_TYPE_OPTIONS');
  await tap(screen.getByTestId('GAME_TYPE'));
  await tap(screen.getByText('Sea'));
  expect(panel()).toBeNull();

  SettingsManager.setValue('LAST_CATEGORY', 'capitals-of-europe');
  // Starts from the type without a map, where the switch for pins is missing. Choosing the map
  // keeps the panel open and shows the switch; going back to options closes it.
  GameSettings.setGameType(GameType.OPTIONS);
  await tap(screen.getByTestId('GAME_TYPE'));
  expect(screen.queryByTestId('SHOW_PINS')).toBeNull();
  await tap(screen.getByTestId('GAME_TYPE_MAP'));
  await tap(screen.getByTestId('SHOW_PINS'));
  expect(GameSettings.getShowPins()).toBe(false);
  await tap(screen.getByTestId('GAME_TYPE_OPTIONS'));
  expect(panel()).toBeNull();
});

test('the back key closes what lies open before it leaves', async () => {
  // Gives whether something in the app took the key. False means that nothing was left to close.
  const pressBack = async () => {
    let isTaken = false;
    await act(async () => {
      isTaken = pressBackKey();
    });
    await settle();
    return isTaken;
  };
  await tap(row(EUROPE_ID));
  expect(await pressBack()).toBe(true);
  expect(isDrawerOpen()).toBe(false);
  await tap(screen.getByTestId('GAME_TYPE'));
  expect(await pressBack()).toBe(true);
  expect(screen.queryByTestId('GAME_TYPE_OPTIONS')).toBeNull();
  // Drawer and panel are closed by now, so the third press is not taken.
  expect(await pressBack()).toBe(false);
});

test('passing the phone around starts with two players, and asks for them before', async () => {
  const start = () => tap(screen.getByTestId('BUTTON_START_dashboard'));
  await tap(screen.getByTestId('GAME_MODE_LOCAL_MULTIPLAYER'));
  await start();
  // Without players the start button leads to the form for names instead of a game.
  expect(startGame).not.toHaveBeenCalled();
  // The repeated name is deliberate: the second "Ada" must not become another player, so three
  // entries give two players.
  for (const name of ['Ada', 'Ada', 'Ben']) {
    fireEvent.change(screen.getByLabelText('Player name'), { target: { value: name } });
    await tap(screen.getByTestId('MULTIPLAYER_ADD_BUTTON'));
  }
  expect(Player.getAll().items.map(({ username }) => username)).toEqual(['Ada', 'Ben']);
  await tap(screen.getByLabelText('Close'));
  await start();
  expect(startGame).toHaveBeenCalledTimes(1);
});

test('the start button counts anew when places are asked by their flags', async () => {
  getCategory(EUROPE_ID).setIncludeDisputedLocations(true);
  GameSettings.setGameRoundType(GameRoundType.FULL);
  // The dashboard is already mounted, so the change is wrapped in `act` to have the new count
  // rendered before it is read.
  await act(async () => GameSettings.setGameMode(GameMode.PLAY));
  expect(screen.getByText('Random round with 23 locations')).toBeDefined();
  // One of them has no flag.
  await act(async () => GameSettings.setCountryMode(CountryModes.FLAG));
  expect(screen.getByText('Random round with 22 locations')).toBeDefined();
});

test('online there are games instead of categories, and an open one takes all the room', async () => {
  await act(async () => GameSettings.setGameMode(GameMode.MULTIPLAYER));
  expect(screen.queryByText('games with friends')).not.toBeNull();
  expect(screen.queryByText('Capitals of Europe')).toBeNull();
  // The id in the store is what opens a game; the list of games then gives way to it.
  await act(async () => void store.dispatch(onlineActiveActions.setActiveGameId('AAAAA')));
  await settle();
  expect(screen.getByText('open game')).toBeDefined();
  expect(screen.queryByText('games with friends')).toBeNull();
});

test('on the last level the next category of the journey is offered, once', async () => {
  SettingsManager.setValue('JOURNEY_CONTINENT', 'europe');
  SettingsManager.setValue('JOURNEY_CATEGORY_INDEX', 1);
  await settle();
  // No offer appears while the countries of Europe are still unanswered.
  expect(screen.queryByText('Capitals of Europe')).toBeNull();
  // Answers every location of the current category, which brings it to the last level and makes
  // the offer appear.
  await act(async () =>
    QVStaticCategory.getDefault()
      ?.getLocationIdsFiltered()
      .map((id) => answer(id)),
  );
  await tap(screen.getByText('Capitals of Europe'));
  // Accepting the offer starts that category in learning mode and also makes it the chosen one, as
  // the check of topic and category shows.
  expect(startGame).toHaveBeenCalledWith(QVStaticCategory.getById('capitals-of-europe'), {
    gameMode: GameMode.LEARN,
  });
  expect(chosen()).toEqual(['more', 'capitals-of-europe']);
  // Returning to the finished category must not bring the same offer back.
  SettingsManager.setValue('LAST_CATEGORY', EUROPE_ID);
  await settle();
  expect(screen.queryByText('Capitals of Europe')).toBeNull();
});

test('a category of the journey that is learnt already is never offered', async () => {
  SettingsManager.setValue('JOURNEY_CONTINENT', 'europe');
  SettingsManager.setValue('JOURNEY_CATEGORY_INDEX', 1);
  // With no dismissed suggestion stored, the capitals can only be absent because they are learnt.
  SettingsManager.setValue('JOURNEY_SUGGESTION_DISMISSED_UUID', null);
  const learn = (id: string) =>
    getCategory(id)
      .getLocationIdsFiltered()
      .map((place) => answer(place));
  // The capitals are answered before the countries, so they are already learnt when Europe is
  // completed.
  await act(async () => void [...learn('capitals-of-europe'), ...learn(EUROPE_ID)]);
  await settle();
  expect(screen.queryByText('Capitals of Europe')).toBeNull();
  // The offer skips the learnt capitals and goes on to the next category of the journey.
  expect(screen.getByText('Countries in Asia')).toBeDefined();
});

/*
 * Steps through the game's screens in prepared states, so that pictures can be taken of them in
 * several languages. The address can narrow the list of scenes, each of which is a scenario in one
 * locale. For each new index the component clears the screen, lets `prepare` set up the language
 * and the store, and then mounts the screen that the scenario asks for. The screens read the
 * shared store, so a scene has to be complete there before it is shown. An invisible button over
 * everything moves on to the next index.
 */
import { type CSSProperties, useEffect, useState } from 'react';
import { DashboardModes, GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SETTINGS_ACTION } from '@/core/settings/settingsActions';
import { loadReadersScript } from '@/data/static/chineseScript';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { DashboardMapView } from '@/features/categories';
import { gameSelectors, LearnProgressLabel } from '@/features/game';
import { GameScreen } from '@/features/game/GameScreen';
import { DashboardScreen } from '@/features/home/DashboardScreen';
import { appStyles } from '@/kit/appStyles';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { getLanguage, setInterfaceLanguage } from '@/localisation/localizedString';
import { MapserverManager } from '@/map/MapserverManager';
import { Logger } from '@/platform/logger';
import { gameActions } from '@/store/gameReducer';
import { useAppSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { buildScreenshotState, validateScenarios } from './screenshotFactory';
import {
  getForLocale,
  SCREENSHOT_LOCALES,
  type ScreenshotLocale,
  type ScreenshotScenario,
  screenshotScenarios,
} from './screenshotScenarios';

interface Scene {
  scenario: ScreenshotScenario;
  locale: ScreenshotLocale;
}

/** The locales and scenes in the address, "?show=de,ja,01_MapColor". Without any all are shown. */
const wanted = new URLSearchParams(window.location.search).get('show')?.split(',') ?? [];
/**
 * Keeps the items that the address names, or all if it names none of them. Locales and scenes
 * share one list, so each call ignores the names meant for the other: "?show=de,ja" gives two
 * locales with all scenarios, and adding 01_MapColor leaves two scenes.
 */
const choose = <Item,>(items: readonly Item[], nameOf: (item: Item) => string): readonly Item[] => {
  const chosen = items.filter((item) => wanted.includes(nameOf(item)));
  return chosen.length > 0 ? chosen : items;
};

/** All scenes of one locale, then those of the next. */
const scenes: readonly Scene[] = choose(SCREENSHOT_LOCALES, (locale) => locale).flatMap((locale) =>
  choose(screenshotScenarios, ({ id }) => id).map((scenario) => ({ scenario, locale })),
);

const { GAME, PADDING } = StyleConstants;
/**
 * A fully transparent element still receives taps, so this hides the button without disabling it.
 */
const cover: CSSProperties = { position: 'absolute', inset: 0, opacity: 0 };

/** Sets the store, the settings and the texts for a scene. */
async function prepare({ scenario, locale }: Scene): Promise<void> {
  // The map of the seas is installed last.
  await MapserverManager.whenInstalled();
  // Numbers, distances and place names depend on the device's language.
  Object.defineProperties(navigator, {
    language: { value: locale, configurable: true },
    languages: { value: [locale], configurable: true },
  });
  // Comes after the change of the navigator. Its properties stay configurable because the next
  // scene defines them again, which would otherwise throw.
  await setInterfaceLanguage(getLanguage());
  await loadReadersScript();
  Logger.log(`[Screenshots] Loading scenario=${scenario.id} lang=${locale} (ui=${getLanguage()})`);
  store.dispatch(gameActions.reset());
  const state = buildScreenshotState(scenario, locale);
  if (scenario.screen === 'Dashboard') chooseCategory({ scenario, locale });
  // The scenario's fields are laid over the game as it was just reset, so nothing of the last
  // scene shows through. Without a state the scene still appears, with only the reset game behind
  // it.
  if (state) store.dispatch(gameActions.setScreenshotState({ ...store.getState().game, ...state }));
  else Logger.warn(`[Screenshots] buildGameState returned null for scenario=${scenario.id} lang=${locale}`);
}

/** Selects the dashboard's category without storing it. */
function chooseCategory({ scenario, locale }: Scene): void {
  // The title meant for the dashboard goes before the general one. If no category has the title,
  // topic and category become null, which also replaces the choice of an earlier scene.
  const titles = scenario.selectedCategoryTitle ?? scenario.categoryTitle;
  const category = QVStaticCategory.getByTitle(getForLocale(titles, locale));
  const choice = {
    DASHBOARD_MODE_NEW: DashboardModes.CATEGORIES,
    GAME_MODE: scenario.gameMode,
    LAST_TOPIC: category?.topic?.uuid ?? null,
    LAST_CATEGORY: category?.uuid ?? null,
  };
  for (const [key, value] of Object.entries(choice))
    store.dispatch({ type: SETTINGS_ACTION.UPDATE, payload: { key, value } });
}

/**
 * Null when the scenario selects no place, so the screens get an explicit empty selection.
 */
function getSelectedLocation({ scenario, locale }: Scene): QVStaticLocation | null {
  const title = scenario.selectedLocation && getForLocale(scenario.selectedLocation, locale);
  return title ? QVStaticLocation.getByTitle(title) : null;
}

/** Shows the scenes one after the other, on the game's own screens. A tap shows the next one. */
export function ScreenshotsScreen() {
  const [index, setIndex] = useState(0);
  // Lags behind `index`: it is null while a scene is being prepared, so no screen renders from a
  // half-changed store.
  const [shown, setShown] = useState<Scene | null>(null);
  useEffect(() => void validateScenarios(screenshotScenarios), []);
  useEffect(() => {
    // A tap during the preparation already starts the next one. The cleanup then keeps the earlier
    // one from showing its scene when it ends late.
    let isCurrent = true;
    const scene = scenes[index];
    // Removes the last screen before its round changes.
    setShown(null);
    void prepare(scene).then(() => isCurrent && setShown(scene));
    return () => {
      isCurrent = false;
    };
  }, [index]);

  // Contains the locale, so the same scenario in another language counts as a new screen. While
  // nothing is shown `data-scene` is absent, so its presence tells that a scene is ready.
  const key = shown ? `${shown.scenario.id}_${shown.locale}` : undefined;
  return (
    <main style={appStyles.standardView} lang={shown?.locale} data-scene={key} data-scenes={scenes.length}>
      {(shown?.scenario.screen === 'Game' || shown?.scenario.screen === 'GameOnline') && (
        <GameScreen key={key} />
      )}
      {shown?.scenario.screen === 'Dashboard' && (
        <DashboardScreen
          key={key}
          screenshotConfig={{
            selectedLocation: getSelectedLocation(shown),
            headerExpanded: shown.scenario.headerExpanded ?? false,
          }}
        />
      )}
      {shown?.scenario.screen === 'LearnProgression' && <LearnProgressionScreen key={key} {...shown} />}
      <button
        type="button"
        aria-label="Next"
        data-testid="nextButton"
        style={cover}
        onClick={() => setIndex((index + 1) % scenes.length)}
      />
    </main>
  );
}

/** The map of learning progress with a selected place. */
function LearnProgressionScreen(scene: Scene) {
  const insets = useSafeArea();
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  // A device inset replaces the padding instead of adding to it: an inset of 44 gives 44, and an
  // inset of 0 gives the medium padding.
  const label: CSSProperties = {
    position: 'absolute',
    top: insets.top || PADDING.MEDIUM,
    right: insets.right || PADDING.MEDIUM,
    width: GAME.SCORE_VIEW_WIDTH,
    opacity: 0.9,
  };
  return (
    <>
      <DashboardMapView
        gameMode={GameMode.LEARN}
        category={category}
        selectedLocation={getSelectedLocation(scene)}
      />
      <div style={label}>
        <LearnProgressLabel />
      </div>
    </>
  );
}

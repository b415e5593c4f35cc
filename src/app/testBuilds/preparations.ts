/*
 * Two tables map build variants to functions that bring the app into a certain state before the
 * first screen. One table deals with learning progress, the other with accounts, timers and
 * logging. The entries are functions, so building the tables changes nothing until a variant's
 * entry is called. Entries that need a category find it through withCategory, and chosen wraps
 * their preparation so that the category is also remembered.
 */
import { AlertManager } from '@/core/AlertManager';
import { Continents, GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { JourneyManager } from '@/data/JourneyManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { rememberCategory } from '@/features/game';
import { Logger } from '@/platform/logger';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { profileCredentials } from '@/services/account/profileCredentials';
import { DialogsManager } from '@/services/DialogsManager';
import type { ByVariant } from './install';
import {
  createTestTasks,
  generateLearnScenario,
  generateScreenshotData,
  setupAlmostCompleteLevel,
  simulateLearnMode,
} from './learnScenarios';

/** The id of a category that doesn't exist. */
const DELETED_CATEGORY_ID = 'd1d485a1-0917-4d3e-9a66-e4be3a036686';

/** Does nothing when the packaged world doesn't contain the category. */
export function withCategory(title: string, run: (category: QVStaticCategory) => void): void {
  const category = QVStaticCategory.getByTitle(title);
  if (category) run(category);
  else Logger.warn(`[TEST] no category "${title}"`);
}

/** Also selects the prepared category in the dashboard. */
const chosen = (prepare: (category: QVStaticCategory) => void) => (category: QVStaticCategory) => {
  // The progress comes first, so a preparation that throws leaves the remembered category as it
  // was.
  prepare(category);
  rememberCategory(category);
};

/** Prepares learning progress before the first screen. */
export const progress: ByVariant<() => void> = {
  TESTING_LEARN_LOCATION_SELECTION: () => withCategory('Countries in Asia', chosen(generateLearnScenario)),
  TESTING_SIMULATE_LEARN_MODE: () => withCategory('Countries in Asia', chosen(simulateLearnMode)),
  // This bypasses withCategory on purpose: the id has to be stored although no category can be
  // found for it.
  TESTING_DELETED_CATEGORY: () => AppSettings.setLastCategoryID(DELETED_CATEGORY_ID),
  TESTING_LEARN_LEVEL_ALMOST_COMPLETE: () =>
    withCategory(
      'Countries in Europe',
      chosen((category) => setupAlmostCompleteLevel(category, 2)),
    ),
  TESTING_HOME_CONTINUE_COMPLETE() {
    // The home view shows the continent of the journey.
    JourneyManager.setContinent(Continents.EUROPE);
    // Each title that is found is remembered in turn, so "Sights in Europe" comes last. A missing
    // title only skips its own step.
    for (const title of ['Countries in Europe', 'Capitals of Europe', 'Sights in Europe'])
      withCategory(
        title,
        chosen((category) => {
          setupAlmostCompleteLevel(category, 0);
          category.updateLast(GameMode.LEARN);
        }),
      );
  },
  SCREENSHOT: generateScreenshotData,
};

/** What else a variant prepares before the first screen. */
export const preparations: ByVariant<() => void> = {
  TESTING_REPETITION_MODE: createTestTasks,
  TESTING_CRASH() {
    AlertManager.showError('Testing Crash in 5 Seconds');
    // The error is thrown from a timer callback, outside the call stack of the preparation. The
    // start can finish first, and a try/catch around the preparation wouldn't catch it.
    setTimeout(() => {
      AlertManager.showError('Testing Crash now');
      throw new Error('Test crash');
    }, 5000);
  },
  TESTING_SUPPORT: () => void setTimeout(DialogsManager.showSupportPrompt, 1000),
  TESTING_ONLINE_LOGIN: () => void forgetAccount(),
  // The new account is created only after the sign-out and the reset have both succeeded.
  TESTING_ANONYMOUS_ACCOUNT: () => void forgetAccount().then(FirebaseManager.createAuthOnlySyntheticAccount),
  TESTING_SANDBOX: () =>
    Logger.log('[TEST] countries', QVStaticLocation.getLocationsByType('country').length),
};

/**
 * Signs out before it resets the credentials; if the sign-out fails, they stay. The table entries
 * don't wait for it, so the first screen may appear while it is still running.
 */
async function forgetAccount(): Promise<void> {
  await FirebaseManager.signOut();
  await profileCredentials.resetCredentials();
}

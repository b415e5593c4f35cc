// Runs in the browser: a player who answers without end. Answers are stored by the app's own code.
import { GameMode } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { GameManager, gameSelectors } from '@/features/game';
import { store } from '@/store/store';

declare global {
  interface Window {
    tellAnswer(time: number): void;
  }
}

/** Ms between an answer and the next one. */
const PACE = 150;

/** Settings that are progress. Each rises by one with every answer. */
const EARNED = ['THE_LINK_BEST', 'JOURNEY_CATEGORY_INDEX'] as const;

/** Returns how many answers are stored, and the lowest count of the settings that rose with them. */
export async function openProgress(): Promise<{ answers: number; earned: number }> {
  await SettingsManager.initialize(store.dispatch);
  await DatabaseManager.initialize();
  await DatabaseManager.openOutlines();
  const { items } = UserdataLocation.getAll();
  return {
    answers: items.reduce((sum, record) => sum + (record.combinedRepetitions ?? 0), 0),
    earned: Math.min(...EARNED.map((key) => SettingsManager.getValue(key))),
  };
}

export function play(): void {
  const category = QVStaticCategory.getDefault();
  if (!category) throw new Error('There is nothing to learn.');
  GameManager.initialize(store.getState, store.dispatch);
  GameManager.startGameWithCategory(category, { gameMode: GameMode.LEARN });
  GameManager.startGame();
  setInterval(answer, PACE);
}

function answer(): void {
  const asked = QVStaticLocation.getById(gameSelectors.getCurrentGameTask(store.getState())?.locationId);
  if (!asked) throw new Error('No question is open.');
  GameManager.setAnswer(asked.getCoordinates(), asked);
  GameManager.confirmAnswer();
  for (const key of EARNED) SettingsManager.setValue(key, SettingsManager.getValue(key) + 1);
  window.tellAnswer(Date.now());
  GameManager.closeGameTask();
}

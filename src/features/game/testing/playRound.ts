import { vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { GameType, type ResultStatus } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { GameSettings } from '@/core/settings/GameSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { at } from '@/data/testing/answer';
import { getCategory, openFixture } from '@/data/testing/fixture';
import { setClock, setRandom } from '@/platform/clock';
import { store } from '@/store/store';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import type { CustomSettings } from '../round/pendingStart';

// Plays whole rounds without screens, in the small world for tests.

/** The screens that were opened and the sounds that were played. */
export const routes: string[] = [];
export const sounds: string[] = [];

/** Creates a new player with default settings, a fixed time and fixed random numbers. */
export async function openGame(): Promise<void> {
  // Closes the last test's round while its player still exists.
  GameManager.closeGame();
  await openFixture();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.spyOn(NavigationManager, 'navigate').mockImplementation((name) => void routes.push(name));
  vi.spyOn(AudioManager, 'playSound').mockImplementation((name) => void sounds.push(name));
  setClock(at('2031-05-09 20:00'));
  setRandom(3);
  GameSettings.setGameType(GameType.MAP);
  GameSettings.setShowPins(false);
  GameSettings.setSpeedMode(false);
  routes.length = 0;
  sounds.length = 0;
}

export const game = () => store.getState().game;
export const currentTask = () => gameSelectors.getCurrentGameTask(store.getState());
export const statusOf = (playerId = 'player') => currentTask()?.answers[playerId]?.resultStatus;

/** Presses start and shows the game screen. */
export function start(categoryId: string, settings?: CustomSettings): void {
  GameManager.startGameWithCategory(getCategory(categoryId), settings);
  GameManager.startGame();
}

/** Answers with the asked place or another one. The answer is confirmed, or confirms itself. */
export function answer(kind: 'right' | 'wrong'): ResultStatus | undefined {
  const task = currentTask();
  const asked = QVStaticLocation.getById(task?.locationId);
  if (!task || !asked) throw new Error('No question is open.');
  const others = task.optionLocationIds ?? getCategory(task.categoryId).getLocationIdsFiltered();
  const other = QVStaticLocation.getById(others.find((id) => id !== asked.uuid));
  const choice = kind === 'right' ? asked : other;
  if (choice) GameManager.setAnswer(choice.getCoordinates(), choice);
  GameManager.confirmAnswer();
  vi.advanceTimersByTime(50);
  return game().gameTasks[task.uuid]?.answers.player?.resultStatus;
}

/** Taps the bare map this many degrees north of the asked place and confirms. */
export function tapBeside(degrees: number): void {
  const asked = QVStaticLocation.getById(currentTask()?.locationId);
  if (!asked) throw new Error('No question is open.');
  const { latitude, longitude } = asked.getCoordinates();
  GameManager.setAnswer({ latitude: latitude + degrees, longitude });
  GameManager.confirmAnswer();
  vi.advanceTimersByTime(50);
}

// Runs in the browser and measures what the steps of a learn round cost in a large world.
import { GameMode } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { GameManager, gameSelectors } from '@/features/game';
import { store } from '@/store/store';
import { measure, openProgress, openWorld } from './learning.page';
import { type Figure, median } from './report';

const ROUNDS = 100;
const FRAME = 16.7;

/** Pauses between two steps as a player does. Meanwhile the screens are notified of the answer. */
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export async function run(): Promise<Figure[]> {
  await openWorld();
  await openProgress();
  GameSettings.setShowPins(false);
  const [category] = QVStaticCategory.getAll();
  GameManager.startGameWithCategory(category, { gameMode: GameMode.LEARN });
  const [started] = await measure(1, GameManager.startGame);

  const confirmed: number[] = [];
  const next: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const task = gameSelectors.getCurrentGameTask(store.getState());
    const asked = QVStaticLocation.getById(task?.locationId);
    GameManager.setAnswer(asked?.getCoordinates() ?? { latitude: 0, longitude: 0 });
    confirmed.push((await measure(1, GameManager.confirmAnswer))[0]);
    await wait(40);
    next.push((await measure(1, GameManager.closeGameTask))[0]);
  }
  const worst = (times: number[]) => Math.max(...times);

  return [
    ['start a learn round', started, 'a frame', FRAME],
    ['confirm an answer, until its colours can be drawn', median(confirmed), 'a frame', FRAME],
    ['  worst', worst(confirmed), '', 0],
    ['ask the next question', median(next), 'a frame', FRAME],
    ['  worst, with a new batch', worst(next), '', 0],
  ];
}

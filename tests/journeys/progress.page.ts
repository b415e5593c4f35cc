// Runs in the browser, for progress.spec.ts.
import { GameMode, GameType, ResultStatus } from '@/core/enumerations';
import { DatabaseManager } from '@/data/DatabaseManager';
import { getGameTask } from '@/data/gameTasks';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';

/** Opens the databases as the app does and gives the titles of the first places to learn. */
export async function open(): Promise<string[]> {
  await DatabaseManager.initialize();
  const category = QVStaticCategory.getDefault();
  return category?.getLocationsForCurrentLevel(GameMode.LEARN).map((location) => location.title) ?? [];
}

/** Answers right and doesn't wait for anything. */
export function answer(title: string): void {
  const location = QVStaticLocation.getByTitle(title);
  if (!location) throw new Error(`There is no ${title}.`);
  const categoryId = QVStaticCategory.getDefault()?.uuid ?? '';
  QVStaticLocation.recordAnswerForGameTask(
    getGameTask(null, 0, location.uuid, categoryId, GameType.MAP, false),
    {
      userId: 'player',
      coordinate: location.getCoordinates(),
      locationId: location.uuid,
      confirmed: true,
      isConfirming: false,
      resultStatus: ResultStatus.RIGHT,
      distance: 0,
    },
    GameMode.LEARN,
  );
}

export const countAnswered = () => UserdataLocation.getAll().length;
export const getLevel = () => QVStaticCategory.getDefault()?.getCurrentLevel(GameMode.LEARN);

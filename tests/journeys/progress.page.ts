// Runs in the browser, for progress.spec.ts.
import { GameMode, ResultStatus } from '@/core/enumerations';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { answer } from '@/data/testing/answer';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';

/** Opens the databases as the app does and returns the titles of the first places to learn. */
export async function open(): Promise<string[]> {
  await DatabaseManager.initialize();
  const category = QVStaticCategory.getDefault();
  return category?.getLocationsForCurrentLevel(GameMode.LEARN).map((location) => location.title) ?? [];
}

/** Answers right without waiting for the disk. */
export function answerRight(title: string): void {
  const location = QVStaticLocation.getByTitle(title);
  if (!location) throw new Error(`There is no ${title}.`);
  answer(location.uuid, ResultStatus.RIGHT, { categoryId: QVStaticCategory.getDefault()?.uuid });
}

export const countAnswered = () => UserdataLocation.getAll().length;
export const getLevel = () => QVStaticCategory.getDefault()?.getCurrentLevel(GameMode.LEARN);

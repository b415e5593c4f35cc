import { GameSettings } from '@/core/GameSettings';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import type { GameTask, RepetitionGroup } from '@/store/gameRecords';
import { changeProgress, progressRecords } from '../DatabaseManager';
import { getGameTask } from '../gameTasks';
import { currentDay, nowInSeconds } from '../present';
import { dayOf, startOfDay } from '../rules/calendar';
import { buildSession } from '../rules/reviewSession';
import { createTestTasks } from '../static/learnScenarios';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { LearnScheduleTaskRecord } from './schemas';
import { User } from './User';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';

/** The due reviews as a round: their questions, and in which order and on which category's map to ask them. */
export interface DueReviewRound {
  groups: RepetitionGroup[];
  gameTasks: Record<string, GameTask>;
}

/** A task that knows its location and its category. */
type CompleteTask = LearnScheduleTask & { locationId: string; categoryId: string };

/**
 * The next review of a location for one profile. It stays due until an answer moves it on. Only reviews of locations
 * in a category with reviews switched on are counted, offered and reminded of.
 */
export class LearnScheduleTask extends LearnScheduleTaskRecord {
  // Scheduling

  /** What the review of a question's location on a day is stored as; null for an incomplete question. */
  static getFromGameTask(gameTask: GameTask, repetitionDate: string) {
    const { locationId, categoryId } = gameTask;
    if (!locationId || !categoryId) {
      Logger.error('[DATA] LearnScheduleTask:getFromGameTask:error', gameTask);
      return null;
    }
    const userId = User.getCurrentId();
    const repetitionTimestamp = startOfDay(repetitionDate);
    return {
      uuid: `${locationId}-${userId}`,
      userId,
      locationId,
      categoryId,
      repetitionDate,
      repetitionTimestamp,
    };
  }

  /** Schedules the review, or moves it if there is one already. */
  static createFromGameTask(gameTask: GameTask, repetitionDate: string): void {
    const task = LearnScheduleTask.getFromGameTask(gameTask, repetitionDate);
    if (!task) return;
    try {
      changeProgress((database) => database.create(LearnScheduleTask, task, 'update'));
    } catch (error) {
      Logger.error('[DATA] error', error);
    }
  }

  /** Moves reviews to so many seconds from now. */
  static deferTasksForLocations(locationIds: readonly string[], seconds: number): void {
    const due = nowInSeconds() + seconds;
    changeProgress(() => {
      for (const task of tasksOfCurrentUser().where({ locationId: { in: locationIds } })) {
        task.repetitionTimestamp = due;
        task.repetitionDate = dayOf(due);
      }
    });
  }

  static deleteAllTasks(): void {
    deleteTasks(tasksOfCurrentUser());
  }

  static deleteTasksForCategoryId(categoryId: string): void {
    deleteTasks(tasksOfCurrentUser().where({ categoryId }));
  }

  static deleteTaskForLocationId(locationId: string): void {
    deleteTasks(tasksOfCurrentUser().where({ locationId }));
  }

  // Counting

  static getTaskCountForRepetitionDate(repetitionDate: string | null): number {
    return repetitionDate ? tasksOfCurrentUser().where({ repetitionDate }).where(isComplete).length : 0;
  }

  static getDueTasksCount(): number {
    return keepActive(dueTasks()).length;
  }

  /** In unix seconds; null when nothing is scheduled. */
  static getNextDueTimestamp(): number | null {
    const later = tasksOfCurrentUser().where({ repetitionTimestamp: { gt: nowInSeconds() } });
    return keepActive(later.sorted(['repetitionTimestamp'])).at(0)?.repetitionTimestamp ?? null;
  }

  /** How many were due before today. */
  static getOverdueTasksCount(): number {
    const today = startOfDay(currentDay());
    return keepActive(tasksOfCurrentUser().where({ repetitionTimestamp: { lt: today } })).length;
  }

  // Review rounds

  static getDueTasksAsGameTasks(): Record<string, GameTask> {
    return LearnScheduleTask.getDueTasksGroupedAsGameTasks().gameTasks;
  }

  static getDueTasksGroupedAsGameTasks(): DueReviewRound {
    const userId = User.getCurrentId();
    const activeCategoryIds = UserdataCategory.getActiveCategoryIdsForUser(userId);
    const tasks = keepActive(dueTasks());
    const buckets = buildSession({
      tasks: tasks.map(({ uuid, locationId, repetitionTimestamp }) => ({
        uuid,
        locationId,
        repetitionTimestamp: repetitionTimestamp ?? 0,
        lastCategoryId: UserdataLocation.getForLocation(locationId, false)?.lastCategoryId ?? null,
      })),
      activeCategoryIds,
      membership: Object.fromEntries(
        tasks.map(({ locationId }) => [
          locationId,
          QVStaticCategory.getCategoryIdsContainingLocation(locationId),
        ]),
      ),
      lastPlayed: Object.fromEntries(
        activeCategoryIds.map((categoryId) => [
          categoryId,
          UserdataCategory.getForCategoryAndUser(categoryId, userId)?.lastPlayedTimestamp ?? 0,
        ]),
      ),
    });

    const gameType = GameSettings.getGameType();
    const showPins = GameSettings.getShowPins();
    const gameTasks: Record<string, GameTask> = {};
    let index = 0;
    const groups = buckets.map(({ categoryId, tasks: bucket }) => {
      for (const { uuid, locationId } of bucket) {
        gameTasks[uuid] = getGameTask(uuid, index++, locationId, categoryId, gameType, showPins);
      }
      return { categoryId, taskUuids: bucket.map((task) => task.uuid) };
    });
    return { groups, gameTasks };
  }

  /** For a test build: a few reviews that are due today. */
  static createTestTasks(): void {
    createTestTasks();
  }
}

function tasksOfCurrentUser(): Collection<LearnScheduleTask> {
  return progressRecords(LearnScheduleTask).where({ userId: User.getCurrentId() });
}

function dueTasks(): Collection<LearnScheduleTask> {
  return tasksOfCurrentUser().where({ repetitionTimestamp: { lte: nowInSeconds() } });
}

const isComplete = (task: LearnScheduleTask): task is CompleteTask =>
  Boolean(task.locationId && task.categoryId);

/** The tasks whose location lies in a category with reviews switched on. */
export function keepActive(tasks: Iterable<LearnScheduleTask>, userId = User.getCurrentId()): CompleteTask[] {
  const active = new Set(UserdataCategory.getActiveCategoryIdsForUser(userId));
  if (active.size === 0) return [];
  return [...tasks]
    .filter(isComplete)
    .filter(({ locationId }) =>
      QVStaticCategory.getCategoryIdsContainingLocation(locationId).some((id) => active.has(id)),
    );
}

function deleteTasks(tasks: Iterable<LearnScheduleTask>): void {
  changeProgress((database) => database.delete(tasks));
}

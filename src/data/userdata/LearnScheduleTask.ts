import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import type { GameTask, RepetitionGroup } from '@/store/gameRecords';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { getGameTask } from '../gameTasks';
import { currentDay, nowInSeconds } from '../present';
import { dayOf, daysBetween, startOfDay } from '../rules/calendar';
import { buildSession } from '../rules/reviewSession';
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

const LONG_AGO = Number.NEGATIVE_INFINITY;

/** A task that knows its location and its category. */
type CompleteTask = LearnScheduleTask & { locationId: string; categoryId: string };

/**
 * The next review of a location for one profile. It stays due until an answer moves it on. Reviews that `reviewTest`
 * excludes are neither counted nor offered, and the player isn't reminded of them.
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
    if (task) changeProgress((database) => database.create(LearnScheduleTask, task, 'update'));
  }

  /** Schedules the review that follows from a location's record. Reviews themselves aren't backed up. */
  static scheduleFromRecord(recordId: string): void {
    changeProgress((database) => {
      const record = database.find(UserdataLocation, recordId);
      const { userId, locationId, lastCategoryId: categoryId, sm2_repetitionTimestamp: due } = record ?? {};
      if (!userId || !locationId) return;
      const uuid = `${locationId}-${userId}`;
      if (!due || !categoryId) {
        database.delete(database.find(LearnScheduleTask, uuid));
        return;
      }
      const repetitionDate = dayOf(due);
      const repetitionTimestamp = startOfDay(repetitionDate);
      const task = { uuid, userId, locationId, categoryId, repetitionDate, repetitionTimestamp };
      database.create(LearnScheduleTask, task, 'update');
    });
  }

  /** Moves reviews to the day that comes in so many seconds; they are due from its start. */
  static deferTasksForLocations(locationIds: readonly string[], seconds: number): void {
    const day = dayOf(nowInSeconds() + seconds);
    changeProgress(() => {
      for (const task of tasksOfCurrentUser().where({ locationId: { in: locationIds } })) {
        task.repetitionTimestamp = startOfDay(day);
        task.repetitionDate = day;
      }
    });
  }

  static deleteAllTasks(): void {
    deleteTasks(tasksOfCurrentUser());
  }

  static deleteTasksForCategoryId(categoryId: string): void {
    deleteTasks(tasksOfCurrentUser().where({ categoryId }));
  }

  static deleteTasksForLocations(locationIds: readonly string[]): void {
    deleteTasks(tasksOfCurrentUser().where({ locationId: { in: locationIds } }));
  }

  static deleteTaskForLocationId(locationId: string): void {
    deleteTasks(tasksOfCurrentUser().where({ locationId }));
  }

  // Counting

  static getTaskCountForRepetitionDate(repetitionDate: string | null): number {
    return repetitionDate ? tasksOfCurrentUser().where({ repetitionDate }).where(isComplete).length : 0;
  }

  /** Whether the current player's review of a location is due, even if it isn't offered. */
  static isDue(locationId: string | null): boolean {
    const task = findInProgress(LearnScheduleTask, `${locationId}-${User.getCurrentId()}`);
    return (task?.repetitionTimestamp ?? Number.POSITIVE_INFINITY) <= nowInSeconds();
  }

  static getDueTasksCount(): number {
    return dueTasks().length;
  }

  /** How many were due before today. */
  static getOverdueTasksCount(): number {
    return getReviewsWithin(User.getCurrentId(), LONG_AGO, startOfDay(currentDay()) - 1).length;
  }

  /** In unix seconds; null when nothing is scheduled. */
  static getNextDueTimestamp(): number | null {
    const now = nowInSeconds();
    const counts = reviewTest(User.getCurrentId());
    let next = Number.POSITIVE_INFINITY;
    for (const task of tasksOfCurrentUser()) {
      const time = task.repetitionTimestamp;
      if (time !== null && time > now && time < next && counts(task)) next = time;
    }
    return Number.isFinite(next) ? next : null;
  }

  /** Counted on the calendar, at least 1; null when nothing is scheduled. */
  static getDaysToNextReview(): number | null {
    const next = LearnScheduleTask.getNextDueTimestamp();
    return next === null ? null : Math.max(1, daysBetween(currentDay(), dayOf(next)));
  }

  // Review rounds

  static getDueTasksAsGameTasks(): Record<string, GameTask> {
    return LearnScheduleTask.getDueTasksGroupedAsGameTasks().gameTasks;
  }

  static getDueTasksGroupedAsGameTasks(): DueReviewRound {
    const gameType = GameSettings.getGameType();
    const showPins = GameSettings.getShowPins();
    const gameTasks: Record<string, GameTask> = {};
    let index = 0;
    const groups = buildSession(dueTasks()).map(({ categoryId, tasks }) => {
      for (const { uuid, locationId } of tasks) {
        gameTasks[uuid] = getGameTask(uuid, index++, locationId, categoryId, gameType, showPins);
      }
      return { categoryId, taskUuids: tasks.map(({ uuid }) => uuid) };
    });
    return { groups, gameTasks };
  }
}

function tasksOfCurrentUser(): Collection<LearnScheduleTask> {
  return progressRecords(LearnScheduleTask).where({ userId: User.getCurrentId() });
}

const dueTasks = () => getReviewsWithin(User.getCurrentId(), LONG_AGO, nowInSeconds());

const isComplete = (task: LearnScheduleTask): task is CompleteTask =>
  Boolean(task.locationId && task.categoryId);

/**
 * Decides which reviews count: none while reviews are switched off, and none of a category that the player has muted.
 * A review belongs to the category in which its location was learnt last, whatever others hold the location too.
 */
export function reviewTest(userId: string): (task: LearnScheduleTask) => task is CompleteTask {
  const isOn = AppSettings.isRepetitionModeEnabled();
  const muted = UserdataCategory.getMutedCategoryIds(userId);
  return (task): task is CompleteTask =>
    isOn &&
    isComplete(task) &&
    !muted.has(task.categoryId) &&
    QVStaticCategory.checkIfLocationIsIncluded(task.categoryId, task.locationId);
}

/**
 * The reviews of a profile that count and fall due between two times, both included. Screens ask this while they render
 * and there may be thousands, so the cheap test of the time comes first.
 */
export function getReviewsWithin(userId: string, from: number, to: number): CompleteTask[] {
  const counts = reviewTest(userId);
  const reviews: CompleteTask[] = [];
  for (const task of progressRecords(LearnScheduleTask).where({ userId })) {
    const time = task.repetitionTimestamp;
    if (time !== null && time >= from && time <= to && counts(task)) reviews.push(task);
  }
  return reviews;
}

function deleteTasks(tasks: Iterable<LearnScheduleTask>): void {
  changeProgress((database) => database.delete(tasks));
}

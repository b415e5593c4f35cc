import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import type { GameTask, RepetitionGroup } from '@/store/gameRecords';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { getGameTask } from '../gameTasks';
import { currentDay, isFromFuture, nowInSeconds } from '../present';
import { addDays, dayOf, daysBetween, startOfDay } from '../rules/calendar';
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

/** A review that counts, with the category on whose map it is asked. */
interface Review {
  uuid: string;
  locationId: string;
  categoryId: string;
  repetitionDate: string;
  /** When it falls due, in unix seconds. */
  repetitionTimestamp: number;
}

/**
 * The next review of a location for one profile. It stays due until an answer moves it on. Reviews that `categoryFinder`
 * excludes are neither counted nor offered, and the player isn't reminded of them.
 */
export class LearnScheduleTask extends LearnScheduleTaskRecord {
  /**
   * When the review falls due. One that was scheduled in the future, by a clock far ahead, is due at once; its next
   * answer makes it normal.
   */
  get dueTimestamp(): number | null {
    return isFromFuture(this.scheduledTimestamp) ? 0 : this.repetitionTimestamp;
  }

  // Scheduling

  /** Schedules the review of a question's location, or moves it if there is one already. */
  static createFromGameTask(gameTask: GameTask, repetitionDate: string): void {
    const { locationId, categoryId } = gameTask;
    if (locationId && categoryId)
      schedule(User.getCurrentId(), locationId, categoryId, repetitionDate, nowInSeconds());
    else Logger.error('[DATA] LearnScheduleTask:createFromGameTask:error', gameTask);
  }

  /**
   * Schedules the review that follows from a location's record, as reviews themselves aren't backed up. If it was already
   * scheduled for `known`, it stays where it is: the player may have put it off.
   */
  static scheduleFromRecord(recordId: string, known?: number | null): void {
    const record = findInProgress(UserdataLocation, recordId);
    const { userId, locationId, lastCategoryId, sm2_repetitionTimestamp: due } = record ?? {};
    if (!record || !userId || !locationId) return;
    if (due && due === known && findInProgress(LearnScheduleTask, `${locationId}-${userId}`)) return;
    if (due && lastCategoryId)
      schedule(userId, locationId, lastCategoryId, dayOf(due), addDays(due, -(record.sm2_interval ?? 0)));
    else
      changeProgress((database) =>
        database.delete(database.find(LearnScheduleTask, `${locationId}-${userId}`)),
      );
  }

  /** Moves reviews to the day that comes in so many seconds; they are due from its start. */
  static deferTasksForLocations(locationIds: readonly string[], seconds: number): void {
    const day = dayOf(nowInSeconds() + seconds);
    changeProgress(() => {
      for (const task of tasksOfCurrentUser().where({ locationId: { in: locationIds } })) {
        task.repetitionTimestamp = startOfDay(day);
        task.repetitionDate = day;
        task.scheduledTimestamp = nowInSeconds();
      }
    });
  }

  static deleteTasksForCategoryId(categoryId: string): void {
    deleteTasks(tasksOfCurrentUser().where({ categoryId }));
  }

  static deleteTasksForLocations(locationIds: readonly string[]): void {
    deleteTasks(tasksOfCurrentUser().where({ locationId: { in: locationIds } }));
  }

  // Counting

  /** Whether the current player's review of a location is due, even if it isn't offered. */
  static isDue(locationId: string | null): boolean {
    const task = findInProgress(LearnScheduleTask, `${locationId}-${User.getCurrentId()}`);
    return (task?.dueTimestamp ?? Number.POSITIVE_INFINITY) <= nowInSeconds();
  }

  static getDueTasksCount(): number {
    return dueTasks().length;
  }

  /** The number of reviews that were already due before today. */
  static getOverdueTasksCount(): number {
    return getReviewsWithin(User.getCurrentId(), LONG_AGO, startOfDay(currentDay()) - 1).length;
  }

  /** When the next review falls due, in unix seconds. Null when none is scheduled. */
  static getNextDueTimestamp(): number | null {
    const now = nowInSeconds();
    const findCategory = categoryFinder(User.getCurrentId());
    let next = Number.POSITIVE_INFINITY;
    for (const task of tasksOfCurrentUser()) {
      const time = task.dueTimestamp;
      if (time !== null && time > now && time < next && findCategory(task)) next = time;
    }
    return Number.isFinite(next) ? next : null;
  }

  /** The days until the next review, counted on the calendar and at least 1. Null when none is scheduled. */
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

function schedule(
  userId: string,
  locationId: string,
  categoryId: string,
  repetitionDate: string,
  scheduledTimestamp: number,
): void {
  const uuid = `${locationId}-${userId}`;
  const repetitionTimestamp = startOfDay(repetitionDate);
  const ids = { uuid, userId, locationId, categoryId };
  changeProgress((database) =>
    database.create(
      LearnScheduleTask,
      { ...ids, repetitionDate, repetitionTimestamp, scheduledTimestamp },
      'update',
    ),
  );
}

/**
 * Finds the category on whose map a review is asked: the one in which its place was learnt last, or another one if a new
 * version of the world has taken the place out of it. Null for reviews that don't count: all while reviews are switched
 * off, and those of muted categories.
 */
function categoryFinder(userId: string): (task: LearnScheduleTask) => string | null {
  const isOn = AppSettings.isRepetitionModeEnabled();
  const muted = UserdataCategory.getMutedCategoryIds(userId);
  return ({ locationId, categoryId }) => {
    if (!isOn || !locationId || !categoryId) return null;
    const ids = QVStaticCategory.getCategoryIdsContainingLocation(locationId);
    const id = ids.includes(categoryId) ? categoryId : (ids.at(0) ?? null);
    return muted.has(id) ? null : id;
  };
}

/**
 * The reviews of a profile that count and fall due between two times, both included. Screens ask this while they render
 * and there may be thousands, so the cheap test of the time comes first.
 */
export function getReviewsWithin(userId: string, from: number, to: number): Review[] {
  const findCategory = categoryFinder(userId);
  const reviews: Review[] = [];
  for (const task of progressRecords(LearnScheduleTask).where({ userId })) {
    const { uuid, locationId, repetitionDate, dueTimestamp: time } = task;
    if (time === null || time < from || time > to) continue;
    const categoryId = findCategory(task);
    if (categoryId && locationId && repetitionDate)
      reviews.push({ uuid, locationId, categoryId, repetitionDate, repetitionTimestamp: time });
  }
  return reviews;
}

function deleteTasks(tasks: Iterable<LearnScheduleTask>): void {
  changeProgress((database) => database.delete(tasks));
}

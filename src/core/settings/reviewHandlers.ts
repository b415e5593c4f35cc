/**
 * What the settings need of learning records, which live in a room above. The data room registers its handlers when
 * the databases are open; until then there is nobody who learns, and nothing happens.
 */
export interface ReviewHandlers {
  /** Empty when there is no user. */
  getCurrentUserId(): string;
  /** The categories whose reviews are active for a user. */
  getActiveCategoryIds(userId: string): readonly string[];
  /** Anything but "active" and "muted" means that the category isn't in review. */
  getReviewState(categoryId: string, userId: string): string | null;
  /** Changes all of them in one go. */
  setReviewStates(changes: readonly ReviewStateChange[]): void;
  /** Switches reviews on in every category in which a user has something to review, muted ones included. */
  activateReviewedCategories(userId: string): void;
  /** Schedules the review reminders of the current user anew. */
  refreshNotifications(): void;
  /** The category that a topic shows first; null for an unknown topic. */
  getFirstCategoryId(topicId: string): string | null;
}

export interface ReviewStateChange {
  categoryId: string;
  userId: string;
  reviewState: 'active' | 'muted';
}

let handlers: ReviewHandlers = {
  getCurrentUserId: () => '',
  getActiveCategoryIds: () => [],
  getReviewState: () => null,
  setReviewStates: () => {},
  activateReviewedCategories: () => {},
  refreshNotifications: () => {},
  getFirstCategoryId: () => null,
};

export function registerReviewHandlers(registered: ReviewHandlers): void {
  handlers = registered;
}

export function reviews(): ReviewHandlers {
  return handlers;
}

let notificationsAllowed = () => false;

/** The notifications service registers how to ask whether the device lets the app notify. */
export function registerNotificationPermission(isAllowed: () => boolean): void {
  notificationsAllowed = isAllowed;
}

export function areNotificationsAllowed(): boolean {
  return notificationsAllowed();
}

/** A category that an older version muted because all reviews were switched off. */
export interface MutedReview {
  categoryId: string;
  /** The user whose reviews they are; by default the current one. */
  userId?: string;
}

/**
 * What the settings need from the learning records, which they can't import. The data room registers these functions
 * once the databases are open. Until then the settings do without them.
 */
export interface ReviewHandlers {
  /** Unmutes all categories of the current user. */
  unmuteAll(): void;
  unmute(reviews: readonly MutedReview[]): void;
  /** Schedules the current user's review reminders again. */
  refreshNotifications(): void;
  /** The first category of a topic; null for an unknown topic. */
  getFirstCategoryId(topicId: string): string | null;
}

let handlers: ReviewHandlers = {
  unmuteAll: () => {},
  unmute: () => {},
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

/** Registers the function that tells whether the device allows notifications. */
export function registerNotificationPermission(isAllowed: () => boolean): void {
  notificationsAllowed = isAllowed;
}

export function areNotificationsAllowed(): boolean {
  return notificationsAllowed();
}

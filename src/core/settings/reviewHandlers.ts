/** A category that an older version muted because all reviews were switched off. */
export interface MutedReview {
  categoryId: string;
  /** Whose reviews; absent means the current user's. */
  userId?: string;
}

/**
 * What the settings need of learning records, which live in a room above. The data room registers its handlers when
 * the databases are open; until then there is nobody who learns, and nothing happens.
 */
export interface ReviewHandlers {
  /** Brings the reviews back that the current user has muted category by category. */
  unmuteAll(): void;
  unmute(reviews: readonly MutedReview[]): void;
  /** Schedules the review reminders of the current user anew. */
  refreshNotifications(): void;
  /** The category that a topic shows first; null for an unknown topic. */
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

/** The notifications service registers how to ask whether the device lets the app notify. */
export function registerNotificationPermission(isAllowed: () => boolean): void {
  notificationsAllowed = isAllowed;
}

export function areNotificationsAllowed(): boolean {
  return notificationsAllowed();
}

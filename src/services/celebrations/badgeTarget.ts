/** The streak badge of the home view, to which celebrations fly. It is registered while it is visible. */
export interface BadgeTarget {
  /** The present centre of the badge in the window. */
  readonly x: number;
  readonly y: number;
  /** Makes the badge jump. */
  pop(): void;
}

let target: BadgeTarget | null = null;
let missedCelebration = false;
let lastBumpDay: string | null = null;

/** Replaces an earlier badge. Gives a function that removes this badge, but not a later one. */
export function registerBadgeTarget(badge: BadgeTarget): () => void {
  target = badge;
  return () => {
    if (target === badge) target = null;
  };
}

export const getBadgeTarget = () => target;

/** A celebration has found no badge. The next badge that appears shows it. */
export function flagOffHomeCelebration(): void {
  missedCelebration = true;
}

/** Gives true once after a celebration without a badge. */
export function consumeOffHomeCelebration(): boolean {
  const missed = missedCelebration;
  missedCelebration = false;
  return missed;
}

/** Days are local dates, "YYYY-MM-DD". */
export function markBumpRan(day: string): void {
  lastBumpDay = day;
}

export const shouldRunDailyBump = (day: string) => lastBumpDay !== day;

export function resetBadgeTarget(): void {
  target = null;
  missedCelebration = false;
  lastBumpDay = null;
}

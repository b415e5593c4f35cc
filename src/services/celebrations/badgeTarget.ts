/** Where celebrations fly to: the streak badge of the home view, which registers here as long as it can be seen. */
export interface BadgeTarget {
  /** Its centre in the window, as the badge stands now. */
  readonly x: number;
  readonly y: number;
  /** Makes the badge jump. */
  pop(): void;
}

let target: BadgeTarget | null = null;
let missedCelebration = false;
let lastBumpDay: string | null = null;

/** Replaces an earlier badge. The answer takes this one away again, but never a later one. */
export function registerBadgeTarget(badge: BadgeTarget): () => void {
  target = badge;
  return () => {
    if (target === badge) target = null;
  };
}

export const getBadgeTarget = () => target;

/** A celebration found no badge; the next one to appear makes up for it. */
export function flagOffHomeCelebration(): void {
  missedCelebration = true;
}

/** True once after a celebration without a badge. */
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

import type { OpenLevel } from '@/data/static/QVStaticCategory';

/** The player's present progress in a category. */
export interface Standing {
  open: OpenLevel | null;
  /** 0 to 100. */
  percentage: number;
  sizeOfLevel(level: number): number;
}

/** The progress at the start of the session; null without a session. */
export interface SessionStart {
  level: number | null;
  completed: number | null;
  percentage: number | null;
}

/** The content of the card. The bar grows from one percentage to another. */
export type SessionProgress = { bar: { from: number; to: number } } & (
  | (OpenLevel & { kind: 'level'; levelGain: number; doneGain: number })
  | { kind: 'percentage'; percentage: number; percentageGain: number }
);

/** The smallest visible part of a bar, in per cent. */
const SLIVER = 3;

const barWidth = (percentage: number) => Math.max(SLIVER, Math.round(percentage));

/** Describes the progress by the level and its places, or by the percentage when there is no level. */
export function getSessionProgress(now: Standing, start: SessionStart): SessionProgress {
  if (!now.open) {
    return {
      kind: 'percentage',
      percentage: Math.round(now.percentage),
      percentageGain: start.percentage === null ? 0 : Math.round(now.percentage - start.percentage),
      bar: { from: barWidth(start.percentage ?? 0), to: barWidth(now.percentage) },
    };
  }
  const { level, done, total } = now.open;
  const levelGain = start.level === null ? 0 : level - start.level;
  const shareOf = (count: number) => (total ? (count / total) * 100 : 0);
  return {
    kind: 'level',
    ...now.open,
    levelGain,
    doneGain: start.completed === null ? 0 : done - start.completed + countPassed(now, start.level, level),
    // On a new level the bar starts from the beginning.
    bar: {
      from: barWidth(levelGain === 0 ? shareOf(start.completed ?? 0) : 0),
      to: barWidth(shareOf(done)),
    },
  };
}

/** The number of places in the levels that were completed since then. */
function countPassed({ sizeOfLevel }: Standing, from: number | null, level: number): number {
  let places = 0;
  for (let passed = Math.max(from ?? level, 1); passed < level; passed++) places += sizeOfLevel(passed);
  return places;
}

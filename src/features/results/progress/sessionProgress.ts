/** How far the player is in a category now. */
export interface Standing {
  hasLevels: boolean;
  numLevels: number;
  /** One more than there are once every level is completed. */
  level: number;
  /** Of the places asked on this level. */
  completed: number;
  total: number;
  /** 0 to 100. */
  percentage: number;
  sizeOfLevel(level: number): number;
}

/** The same when the session began; null without a session. */
export interface SessionStart {
  level: number | null;
  completed: number | null;
  percentage: number | null;
}

/** What the card shows. The bar grows between two widths in per cent. */
export type SessionProgress = { bar: { from: number; to: number } } & (
  | {
      kind: 'level';
      level: number;
      numLevels: number;
      levelGain: number;
      completed: number;
      total: number;
      completedGain: number;
    }
  | { kind: 'percentage'; percentage: number; percentageGain: number }
);

/** The least that a bar shows, in per cent. */
const SLIVER = 3;

const barWidth = (percentage: number) => Math.max(SLIVER, Math.round(percentage));

/** Tells a level with its places, or the percentage where there are no levels or none is left. */
export function getSessionProgress(now: Standing, start: SessionStart): SessionProgress {
  const numLevels = now.numLevels || 1;
  if (!now.hasLevels || now.level > numLevels) {
    return {
      kind: 'percentage',
      percentage: Math.round(now.percentage),
      percentageGain: start.percentage === null ? 0 : Math.round(now.percentage - start.percentage),
      bar: { from: barWidth(start.percentage ?? 0), to: barWidth(now.percentage) },
    };
  }
  const { level, completed, total } = now;
  const levelGain = start.level === null ? 0 : level - start.level;
  const shareOf = (count: number) => (total ? (count / total) * 100 : 0);
  return {
    kind: 'level',
    level,
    numLevels,
    levelGain,
    completed,
    total,
    completedGain: start.completed === null ? 0 : completed - start.completed + getPassed(now, start.level),
    // On a new level the bar starts anew.
    bar: {
      from: barWidth(levelGain === 0 ? shareOf(start.completed ?? 0) : 0),
      to: barWidth(shareOf(completed)),
    },
  };
}

/** How many places lie in the levels completed since then. */
function getPassed({ level, sizeOfLevel }: Standing, startLevel: number | null): number {
  let places = 0;
  for (let passed = Math.max(startLevel ?? level, 1); passed < level; passed++) places += sizeOfLevel(passed);
  return places;
}

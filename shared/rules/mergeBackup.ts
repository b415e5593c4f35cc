import type { BackupKind, BackupRecord } from '../records/backup';

/** How fields are merged that both sides have changed. All other fields take the value of the newer record. */
const RULES: Record<BackupKind, Record<string, 'count' | 'highest' | 'list' | 'flag'>> = {
  user: {
    roundsCompleted: 'count',
    levelsCompleted: 'count',
    dailiesCompleted: 'count',
    longestEngagementStreak: 'highest',
    longestReviewStreak: 'highest',
    modesPlayed: 'list',
    keptDates: 'list',
    shieldSavedDates: 'list',
    introLearnMode: 'flag',
    introPlayMode: 'flag',
    introMultiplayerMode: 'flag',
  },
  categories: { totalDistance: 'count', totalRoundsDistance: 'count', currentLevel: 'highest' },
  locations: { combinedRepetitions: 'count', totalDistance: 'count', totalRoundsDistance: 'count' },
  scores: {},
};

const STREAK = ['lastEngagedDate', 'currentEngagementStreak'];

const isBlank = (value: unknown) => value === null || value === undefined || value === '' || !value;
const same = (a: unknown, b: unknown) => a === b || (isBlank(a) && isBlank(b));
const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0);
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/** The time of the last change. Users have it as text, other records as a number. */
const timeOf = (record: BackupRecord) =>
  textOf(record.lastEngagedDate) ||
  Math.max(numberOf(record.lastPlayedTimestamp), numberOf(record.lastLearnedTimestamp));

/**
 * Merges a record that was changed on several devices. `base` is the version that the device started from, or null.
 * Counters add up, so that each answer counts once, and an empty value never replaces progress.
 */
export function mergeBackup(
  kind: BackupKind,
  stored: BackupRecord | null,
  sent: BackupRecord,
  base: BackupRecord | null,
): BackupRecord {
  if (!stored) return sent;
  const isNewer = timeOf(sent) >= timeOf(stored);
  // Devices that left one backup and meet in another both bring what the profile had done until then.
  const isCopy = kind === 'user' && !base;
  const merged = { ...stored };
  for (const [name, value] of Object.entries(sent)) {
    const before = base?.[name];
    if (same(value, before)) continue;
    const current = stored[name];
    const rule = RULES[kind][name];
    if (rule === 'count' && !isCopy)
      merged[name] = Math.max(0, numberOf(current) + numberOf(value) - numberOf(before));
    else if (same(current, before)) merged[name] = value;
    else if (rule === 'highest' || rule === 'count')
      merged[name] = Math.max(numberOf(current), numberOf(value));
    else if (rule === 'list') merged[name] = joinLists(textOf(current), textOf(value));
    else if (rule === 'flag') merged[name] = Boolean(current || value);
    else if (isNewer) merged[name] = value;
  }
  if (kind !== 'user') return merged;
  // A streak that is still as it was in `base` is outdated, even if its last day is later: a clock was ahead then.
  const isOutdated = (record: BackupRecord) => base && STREAK.every((name) => same(record[name], base[name]));
  const streaks = [isOutdated(stored) ? sent : stored, isOutdated(sent) ? stored : sent] as const;
  return { ...merged, ...joinStreaks(...streaks, merged) };
}

/** Joins two lists of days or modes, separated by commas. Of days it keeps the last 14, in order. */
function joinLists(a: string, b: string): string {
  const items = [...new Set([...a.split(','), ...b.split(',')].filter(Boolean))];
  return (items.every((item) => /^\d/.test(item)) ? items.sort().slice(-14) : items).join(',');
}

const DAY = 86_400_000;

/** Reads a list of days, separated by commas, as day numbers, the latest first. */
const toDays = (text: unknown) =>
  new Set(
    textOf(text)
      .split(',')
      .map((day) => Date.parse(day) / DAY)
      .filter(Number.isInteger)
      .sort((a, b) => b - a),
  );

/** The first and the last day of a streak. Days that a shield has saved are part of it but don't count. */
function spanOf(record: BackupRecord, saved: ReadonlySet<number>): [start: number, end: number] {
  const [end = Number.NaN] = toDays(record.lastEngagedDate);
  let start = end - Math.max(0, numberOf(record.currentEngagementStreak) - 1);
  for (const day of saved) if (day >= start && day < end) start--;
  return [start, end];
}

/** Merges the streaks of two devices. When the player used them in turn, both belong to one streak. */
function joinStreaks(a: BackupRecord, b: BackupRecord, merged: BackupRecord): BackupRecord {
  const [later, earlier] = textOf(a.lastEngagedDate) >= textOf(b.lastEngagedDate) ? [a, b] : [b, a];
  const { lastEngagedDate, streakShieldAvailable, shieldProgressDays } = later;
  const saved = toDays(merged.shieldSavedDates);
  const kept = toDays(merged.keptDates);
  const [start, end] = spanOf(later, saved);
  if (Number.isNaN(end)) return {};
  let streak = numberOf(later.currentEngagementStreak);
  const [earlierStart, earlierEnd] = spanOf(earlier, saved);
  if (earlierStart < start && earlierEnd >= start - 1) {
    const savedWithin = [...saved].filter((day) => day >= earlierStart && day <= end);
    streak = end - earlierStart + 1 - savedWithin.length;
  }
  // The last days on which the player kept the streak are listed, whichever device it was on.
  let recent = 0;
  for (let day = end; kept.has(day) || saved.has(day); day--) if (kept.has(day)) recent++;
  streak = Math.max(streak, recent);
  return {
    lastEngagedDate,
    currentEngagementStreak: streak,
    longestEngagementStreak: Math.max(numberOf(merged.longestEngagementStreak), streak),
    streakShieldAvailable,
    shieldProgressDays,
  };
}

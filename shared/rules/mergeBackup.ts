import type { BackupKind, BackupRecord } from '../records/backup';

/** How a field is settled that both sides have changed; all others take the newer record's value. */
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

const isBlank = (value: unknown) => value === null || value === undefined || value === '' || !value;
const same = (a: unknown, b: unknown) => a === b || (isBlank(a) && isBlank(b));
const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0);
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/** A time that can be compared within its kind; days come as text, times as numbers. */
const timeOf = (record: BackupRecord) =>
  textOf(record.lastEngagedDate) ||
  Math.max(numberOf(record.lastPlayedTimestamp), numberOf(record.lastLearnedTimestamp));

/**
 * What becomes of a record that a device has changed while others did, too. `base` is the record as the device last had
 * it from here, null if it never had. Counts add up, so each answer counts once; a blank never replaces progress.
 */
export function mergeBackup(
  kind: BackupKind,
  stored: BackupRecord | null,
  sent: BackupRecord,
  base: BackupRecord | null,
): BackupRecord {
  if (!stored) return sent;
  const isNewer = timeOf(sent) >= timeOf(stored);
  const merged = { ...stored };
  for (const [name, value] of Object.entries(sent)) {
    const before = base?.[name];
    if (same(value, before)) continue;
    const current = stored[name];
    const rule = RULES[kind][name];
    if (rule === 'count') merged[name] = Math.max(0, numberOf(current) + numberOf(value) - numberOf(before));
    else if (same(current, before)) merged[name] = value;
    else if (rule === 'highest') merged[name] = Math.max(numberOf(current), numberOf(value));
    else if (rule === 'list') merged[name] = joinLists(textOf(current), textOf(value));
    else if (rule === 'flag') merged[name] = Boolean(current || value);
    else if (isNewer && !(isBlank(value) && !base)) merged[name] = value;
  }
  return kind === 'user' ? { ...merged, ...joinStreaks(stored, sent, merged) } : merged;
}

/** Days and modes, joined by commas. Days stay in their order, and no more of them than the longer list had. */
function joinLists(a: string, b: string): string {
  const items = [...new Set([...a.split(','), ...b.split(',')].filter(Boolean))];
  return (items.every((item) => /^\d/.test(item)) ? items.sort().slice(-14) : items).join(',');
}

const DAY = 86_400_000;

/** Days, joined by commas, as numbers, the latest first. */
const toDays = (text: unknown) =>
  new Set(
    textOf(text)
      .split(',')
      .map((day) => Date.parse(day) / DAY)
      .filter(Number.isInteger)
      .sort((a, b) => b - a),
  );

/** A streak from its first day to its last. Days that a shield saved lie in it, but don't count. */
function spanOf(record: BackupRecord, saved: ReadonlySet<number>): [start: number, end: number] {
  const [end = Number.NaN] = toDays(record.lastEngagedDate);
  let start = end - Math.max(0, numberOf(record.currentEngagementStreak) - 1);
  for (const day of saved) if (day >= start && day < end) start--;
  return [start, end];
}

/** Streaks that were kept in turns on several devices are one. */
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
  // Of the last days it is known which ones were kept, on whatever device.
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

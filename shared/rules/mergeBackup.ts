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
const dayBefore = (day: string) => new Date(Date.parse(day) - DAY).toISOString().slice(0, 10);

/** The first day of a streak. Days that a shield saved lie in it, but don't count. */
function startOf(record: BackupRecord, saved: ReadonlySet<string>): string {
  let day = textOf(record.lastEngagedDate);
  for (let left = numberOf(record.currentEngagementStreak) - 1; left > 0; ) {
    day = dayBefore(day);
    if (!saved.has(day)) left--;
  }
  return day;
}

/** Streaks that were kept in turns on several devices are one. */
function joinStreaks(a: BackupRecord, b: BackupRecord, merged: BackupRecord): BackupRecord {
  const [later, earlier] = textOf(a.lastEngagedDate) >= textOf(b.lastEngagedDate) ? [a, b] : [b, a];
  const last = textOf(later.lastEngagedDate);
  if (!last) return {};
  const { streakShieldAvailable, shieldProgressDays } = later;
  const saved = new Set(textOf(merged.shieldSavedDates).split(','));
  const kept = new Set(textOf(merged.keptDates).split(','));
  let streak = numberOf(later.currentEngagementStreak);
  if (earlier.lastEngagedDate) {
    const [start, otherStart] = [startOf(later, saved), startOf(earlier, saved)];
    if (otherStart < start && textOf(earlier.lastEngagedDate) >= dayBefore(start)) {
      streak = 0;
      for (let day = last; day >= otherStart; day = dayBefore(day)) if (!saved.has(day)) streak++;
    }
  }
  // Of the last days it is known which ones were kept, on whatever device.
  let recent = 0;
  for (let day = last; kept.has(day) || saved.has(day); day = dayBefore(day)) if (kept.has(day)) recent++;
  streak = Math.max(streak, recent);
  return {
    lastEngagedDate: last,
    currentEngagementStreak: streak,
    longestEngagementStreak: Math.max(numberOf(merged.longestEngagementStreak), streak),
    streakShieldAvailable,
    shieldProgressDays,
  };
}

import { isDefaultUsername } from '@/core/defaultUsernames';
import { parseModesPlayed } from './milestones';
import { countStreak, type EngagementStreakState, listLastDays } from './streaks';

/** The fields of a stored record, by name. */
type Fields = Record<string, unknown>;

/** Of these the higher value counts. */
const HIGHEST = new Set([
  'lastPlayedTimestamp',
  'lastLearnedTimestamp',
  'currentLevel',
  'longestEngagementStreak',
  'longestReviewStreak',
  'currentReviewStreak',
  'lastReviewCompletedDate',
  'nextExpectedReviewDate',
]);

/** These belong together, and come from the device that has counted more in the first of them. */
const GROUPS = [
  [
    'combinedRepetitions',
    'combinedScore',
    'lastResultStatus',
    'lastCategoryId',
    'sm2_repetitions',
    'sm2_q',
    'sm2_ef',
    'sm2_interval',
    'sm2_repetitionTimestamp',
  ],
  ['totalRoundsDistance', 'totalDistance'],
];

const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0);
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/**
 * Merges a place, a category or a score that two devices have changed without knowing of each other. The device's own
 * values win, but blank ones never. None asks which change is the later one, because clocks may be wrong.
 */
export function mergeRecords(own: Fields, backup: Fields): Fields {
  const merged = { ...own };
  for (const [name, value] of Object.entries(backup)) {
    const mine = own[name];
    if (!mine || (HIGHEST.has(name) && value && value > mine)) merged[name] = value;
  }
  for (const fields of GROUPS) {
    const [count] = fields;
    if (!(count in own)) continue;
    const winner = numberOf(backup[count]) > numberOf(own[count]) ? backup : own;
    for (const name of fields) merged[name] = winner[name];
  }
  return merged;
}

/** Merges a profile. `device` identifies this one; days after `tomorrow` come from a clock that was ahead. */
export function mergeProfiles(
  ownProfile: Fields,
  backupProfile: Fields,
  { device, tomorrow }: { device: string; tomorrow: string },
): Fields {
  const [own, backup] = [ownProfile, backupProfile].map((profile) => addOpenDays(profile, tomorrow));
  const isNamed = textOf(own.username) !== '' && !isDefaultUsername(textOf(own.username));
  const merged: Fields = {
    ...mergeRecords(own, backup),
    ...mergeCounts(own, backup, device),
    modesPlayed: itemsOf(own.modesPlayed, backup.modesPlayed).join(','),
    // Empty when the player has signed out here.
    firebaseUid: own.firebaseUid ?? backup.firebaseUid,
  };
  if (!isNamed) merged.username = backup.username || own.username;
  for (const name of ['keptDates', 'shieldSavedDates']) {
    const days = itemsOf(own[name], backup[name]).filter((day) => day <= tomorrow);
    merged[name] = listLastDays(days.sort());
  }
  return { ...merged, ...joinStreaks(own, backup, merged, tomorrow) };
}

/** The items of stored lists, each once. */
const itemsOf = (...lists: unknown[]) => [
  ...new Set(lists.flatMap((list) => parseModesPlayed(textOf(list)))),
];

// Decisions of the player, such as a new name or a reset. A record notes the time of the last one on each field, as
// "birthday:1924992000,username:1924992000". Ten digits let them sort as text.

/** The last decision on each field. */
const listDecisions = (a: unknown, b: unknown) => {
  const all = itemsOf(a, b).sort();
  return [...new Map(all.map((decision) => [decision.split(':')[0], decision])).values()];
};

const groupOf = (name: string) => GROUPS.find((fields) => fields.includes(name)) ?? [name];

/** The field `decisions` after one on these fields. It is later than all that the device knows, even by a wrong clock. */
export function noteDecision(decisions: string | null, fields: readonly string[], now: number): string {
  const times = itemsOf(decisions).map((decision) => Number(decision.split(':')[1]) || 0);
  const time = String(Math.max(now, ...times.map((known) => known + 1))).padStart(10, '0');
  return listDecisions(decisions, fields.map((name) => `${groupOf(name)[0]}:${time}`).join()).join();
}

/** The fields on which the player has decided on one device without the other knowing it. The last decision counts. */
export function findDecided(own: Fields, backup: Fields): Fields {
  // Earlier versions of the app note no decisions.
  if (backup.decisions === undefined) return {};
  const decisions = listDecisions(own.decisions, backup.decisions);
  const decided: Fields = { decisions: decisions.join() };
  for (const decision of decisions) {
    const knowing = [own, backup].filter((fields) => itemsOf(fields.decisions).includes(decision));
    if (knowing.length === 1)
      for (const name of groupOf(decision.split(':')[0])) decided[name] = knowing[0][name];
  }
  return decided;
}

// Counts: each device can only add to them, and the profile notes what each has added.

const COUNTS = ['roundsCompleted', 'levelsCompleted', 'dailiesCompleted'];

const sumOf = (parts: ReadonlyMap<string, readonly number[]>) =>
  COUNTS.map((_, at) => [...parts.values()].reduce((sum, counts) => sum + counts[at], 0));

const readParts = ({ countsOfDevices }: Fields) =>
  new Map(
    itemsOf(countsOfDevices).map((part): [string, number[]] => {
      const [device, ...counts] = part.split(':');
      return [device, COUNTS.map((_, at) => Number(counts[at]) || 0)];
    }),
  );

const writeParts = (parts: ReadonlyMap<string, readonly number[]>) =>
  Array.from(parts, (part) => part.flat().join(':')).join(',');

/** What each device has added to a profile's counts. What the others haven't is this one's. */
function partsOf(profile: Fields, device: string): Map<string, number[]> {
  const parts = readParts(profile);
  const noted = sumOf(parts);
  const own = parts.get(device) ?? [0, 0, 0];
  const counts = COUNTS.map((name, at) => numberOf(profile[name]) - noted[at] + own[at]);
  return counts.some((count) => count > 0) ? parts.set(device, counts) : parts;
}

/** The field `countsOfDevices` with what this device has added until now. */
export const countsOfDevices = (profile: Fields, device: string): string =>
  writeParts(partsOf(profile, device));

function mergeCounts(own: Fields, backup: Fields, device: string): Fields {
  const parts = partsOf(own, device);
  for (const [id, counts] of readParts(backup))
    parts.set(
      id,
      counts.map((count, at) => Math.max(count, parts.get(id)?.[at] ?? 0)),
    );
  const totals = sumOf(parts);
  return {
    ...Object.fromEntries(COUNTS.map((name, at) => [name, totals[at]])),
    countsOfDevices: writeParts(parts),
  };
}

// The streak

const DAY = 86_400_000;

/** Days as numbers, the latest first. */
const toDays = (text: unknown, latest = Number.POSITIVE_INFINITY) =>
  itemsOf(text)
    .map((day) => Date.parse(day) / DAY)
    .filter((day) => Number.isInteger(day) && day <= latest)
    .sort((a, b) => b - a);

/** The profile as if all days that it lists were certain. */
const addOpenDays = (profile: Fields, tomorrow: string): Fields => ({
  ...profile,
  ...countStreak(profile as Fields & EngagementStreakState, itemsOf(profile.keptDates), tomorrow),
});

/** The streak of two devices. When the player used them in turn, their days belong to one streak. */
function joinStreaks(own: Fields, backup: Fields, merged: Fields, tomorrow: string): Fields {
  const [latest] = toDays(tomorrow);
  const saved = new Set(toDays(merged.shieldSavedDates));
  const kept = new Set(toDays(merged.keptDates));
  /** The first and the last day. Days that a shield has saved are part of the streak but don't count. */
  const spanOf = (profile: Fields) => {
    const [end = Number.NaN] = toDays(profile.lastEngagedDate, latest);
    let start = end - Math.max(0, numberOf(profile.currentEngagementStreak) - 1);
    for (const day of saved) if (day >= start && day < end) start--;
    return { profile, start, end };
  };
  const [later, earlier] = [spanOf(own), spanOf(backup)].sort((a, b) => (b.end || 0) - (a.end || 0));
  const { start, end } = later;
  if (Number.isNaN(end)) return {};
  let streak = numberOf(later.profile.currentEngagementStreak);
  if (earlier.start < start && earlier.end >= start - 1)
    streak = end - earlier.start + 1 - [...saved].filter((day) => day >= earlier.start && day <= end).length;
  // The last days on which the player kept the streak are listed, whichever device it was on.
  let recent = 0;
  for (let day = end; kept.has(day) || saved.has(day); day--) if (kept.has(day)) recent++;
  streak = Math.max(streak, recent);
  return {
    lastEngagedDate: new Date(end * DAY).toISOString().slice(0, 10),
    currentEngagementStreak: streak,
    longestEngagementStreak: Math.max(numberOf(merged.longestEngagementStreak), streak),
    lastEngagedZone: later.profile.lastEngagedZone,
    streakShieldAvailable: later.profile.streakShieldAvailable,
    shieldProgressDays: later.profile.shieldProgressDays,
  };
}

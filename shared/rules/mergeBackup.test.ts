import { expect, test } from 'vitest';
import type { BackupKind, BackupRecord } from '../records/backup';
import { mergeBackup } from './mergeBackup';

const merge = (stored: object, sent: object) => mergeBackup('user', { ...stored }, { ...sent }, null);

test('streaks that were kept in turns are one; a day that a shield saved joins them but does not count', () => {
  const phone = { lastEngagedDate: '2027-03-04', currentEngagementStreak: 3 };
  const tablet = {
    lastEngagedDate: '2027-03-07',
    currentEngagementStreak: 3,
    shieldSavedDates: '2027-03-05',
  };
  expect(merge(phone, tablet)).toMatchObject({
    lastEngagedDate: '2027-03-07',
    currentEngagementStreak: 5,
    longestEngagementStreak: 5,
  });
});

test('a last day from a clock that was ahead gives way to the true one, and no other device brings it back', () => {
  const ahead = { lastEngagedDate: '2027-12-24', currentEngagementStreak: 1 };
  const [before, today] = ['2027-03-04', '2027-03-05'];
  const played = { lastEngagedDate: today, currentEngagementStreak: 1, keptDates: `${before},${today}` };
  const corrected = mergeBackup('user', { ...ahead, keptDates: before }, played, {
    ...ahead,
    keptDates: before,
  });
  expect(corrected).toMatchObject({ lastEngagedDate: today, currentEngagementStreak: 2 });
  const later = mergeBackup('user', corrected, { ...ahead, roundsCompleted: 1 }, ahead);
  expect(later).toMatchObject({ lastEngagedDate: today, currentEngagementStreak: 2, roundsCompleted: 1 });
});

test('a streak that nobody can have kept, or a day that is none, holds up nobody', () => {
  const honest = { lastEngagedDate: '2027-03-04', currentEngagementStreak: 3 };
  merge(honest, { lastEngagedDate: '2027-03-07', currentEngagementStreak: 1e15 });
  merge(honest, { lastEngagedDate: 'today', currentEngagementStreak: 2, keptDates: 'today' });
});

const days = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, at) => `2027-03-${String(from + at).padStart(2, '0')}`).join();

// The device sends the newer record of two that began as the same one.
test.each<
  [what: string, BackupKind, base: BackupRecord, stored: BackupRecord, sent: BackupRecord, BackupRecord]
>([
  [
    'answers on both devices count, each once',
    'locations',
    { combinedRepetitions: 2, combinedScore: 12 },
    { combinedRepetitions: 5, combinedScore: 15 },
    { combinedRepetitions: 3, combinedScore: 11 },
    { combinedRepetitions: 6, combinedScore: 11 },
  ],
  [
    'nobody falls back to a lower level',
    'categories',
    { currentLevel: 1 },
    { currentLevel: 4 },
    { currentLevel: 2 },
    { currentLevel: 4 },
  ],
  [
    'the latest days are kept',
    'user',
    {},
    { keptDates: days(1, 10) },
    { keptDates: days(8, 20) },
    { keptDates: days(7, 20) },
  ],
])('%s', (_, kind, base, stored, sent, expected) => {
  const times = [{ lastPlayedTimestamp: 1 }, { lastPlayedTimestamp: 2 }];
  expect(mergeBackup(kind, { ...stored, ...times[0] }, { ...sent, ...times[1] }, base)).toMatchObject(
    expected,
  );
});

test('rounds that two devices bring from an earlier backup count once', () => {
  expect(merge({ roundsCompleted: 40 }, { roundsCompleted: 42 })).toMatchObject({ roundsCompleted: 42 });
});

test('a device that begins with nothing takes nothing away', () => {
  const stored = { username: 'Ada', birthday: '2001-02-03', lastEngagedDate: '2027-03-04' };
  const blank = { username: null, birthday: null, lastEngagedDate: '2027-03-05' };
  expect(merge(stored, blank)).toMatchObject({ username: 'Ada', birthday: '2001-02-03' });
});

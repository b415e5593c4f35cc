import { expect, test } from 'vitest';
import { countsOfDevices, findDecided, mergeProfiles, mergeRecords, noteDecision } from './mergeBackup';

const context = { device: 'phone', tomorrow: '2027-03-08' };
const days = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, at) => `2027-03-${String(from + at).padStart(2, '0')}`).join();

test.each<[what: string, own: object, backup: object, merged: object]>([
  [
    'a place keeps what the device with more answers knows of it, with its review',
    { combinedRepetitions: 1, combinedScore: 10, sm2_repetitionTimestamp: 9, lastPlayedTimestamp: 9 },
    { combinedRepetitions: 50, combinedScore: 24, sm2_repetitionTimestamp: 5, lastPlayedTimestamp: 5 },
    { combinedRepetitions: 50, combinedScore: 24, sm2_repetitionTimestamp: 5, lastPlayedTimestamp: 9 },
  ],
  [
    'distances belong to the number of their answers',
    { combinedRepetitions: 3, combinedScore: 12, totalRoundsDistance: 2, totalDistance: 900 },
    { combinedRepetitions: 2, combinedScore: 13, totalRoundsDistance: 4, totalDistance: 100 },
    { combinedRepetitions: 3, combinedScore: 12, totalRoundsDistance: 4, totalDistance: 100 },
  ],
  [
    'nobody falls back to a lower level, and the own choice counts',
    { currentLevel: 2, reviewState: 'muted', currentLevelPlay: null },
    { currentLevel: 4, reviewState: 'active', currentLevelPlay: 3 },
    { currentLevel: 4, reviewState: 'muted', currentLevelPlay: 3 },
  ],
])('%s', (_, own, backup, merged) => {
  expect(mergeRecords({ ...own }, { ...backup })).toEqual(merged);
});

test.each<[what: string, own: object, backup: object, merged: object]>([
  [
    'what each device has added to a count counts once',
    { roundsCompleted: 12, countsOfDevices: 'tablet:3:0:0,phone:7:0:0' },
    { roundsCompleted: 15, countsOfDevices: 'tablet:5:1:0,phone:7:0:0,laptop:3:0:0', levelsCompleted: 1 },
    { roundsCompleted: 17, levelsCompleted: 1, countsOfDevices: 'tablet:5:1:0,phone:9:0:0,laptop:3:0:0' },
  ],
  [
    'a device that begins with nothing takes nothing away',
    { username: 'Default User', birthday: null, lastEngagedDate: '2027-03-05', introLearnMode: false },
    { username: 'Ada', birthday: '2001-02-03', lastEngagedDate: '2027-03-04', introLearnMode: true },
    { username: 'Ada', birthday: '2001-02-03', lastEngagedDate: '2027-03-05', introLearnMode: true },
  ],
  [
    'streaks that were kept in turns are one; a day that a shield saved joins them but does not count',
    { lastEngagedDate: '2027-03-04', currentEngagementStreak: 3 },
    { lastEngagedDate: '2027-03-07', currentEngagementStreak: 3, shieldSavedDates: '2027-03-05' },
    { lastEngagedDate: '2027-03-07', currentEngagementStreak: 5, longestEngagementStreak: 5 },
  ],
  [
    'days that were kept on one device and the other by turns are one streak',
    {
      lastEngagedDate: '2027-03-07',
      currentEngagementStreak: 1,
      keptDates: '2027-03-03,2027-03-05,2027-03-07',
    },
    { lastEngagedDate: '2027-03-06', currentEngagementStreak: 1, keptDates: '2027-03-04,2027-03-06' },
    { lastEngagedDate: '2027-03-07', currentEngagementStreak: 5 },
  ],
  [
    'a day from a clock that was ahead is dropped',
    { lastEngagedDate: '2028-03-07', currentEngagementStreak: 1, keptDates: '2027-03-06,2028-03-07' },
    { lastEngagedDate: '2027-03-07', currentEngagementStreak: 30, keptDates: days(1, 7) },
    { lastEngagedDate: '2027-03-07', currentEngagementStreak: 30, keptDates: days(1, 7) },
  ],
  [
    'days that were still open after two missed ones begin a streak',
    {
      lastEngagedDate: '2027-03-03',
      currentEngagementStreak: 30,
      keptDates: '2027-03-03,2027-03-06,2027-03-07',
    },
    { lastEngagedDate: '2027-03-03', currentEngagementStreak: 30, keptDates: days(1, 3) },
    { lastEngagedDate: '2027-03-07', currentEngagementStreak: 2 },
  ],
  [
    'the latest days are kept',
    { keptDates: days(1, 3) },
    { keptDates: `2027-02-20,${days(1, 8)}` },
    { keptDates: `2027-02-20,${days(1, 8)}` },
  ],
  [
    'whoever has signed out here stays so',
    { firebaseUid: '' },
    { firebaseUid: 'account' },
    { firebaseUid: '' },
  ],
])('%s', (_, own, backup, merged) => {
  expect(mergeProfiles({ ...own }, { ...backup }, context)).toMatchObject(merged);
});

test.each<[what: string, own: object, backup: object, decided: object]>([
  [
    'the last decision on each field counts',
    { decisions: 'birthday:1900000005,username:1900000001', username: 'Ada', birthday: null },
    { decisions: 'username:1900000002', username: 'Anna', birthday: '2001-02-03' },
    { decisions: 'birthday:1900000005,username:1900000002', username: 'Anna', birthday: null },
  ],
  [
    'a reset takes all that was learnt, and what both know of is merged',
    { decisions: 'combinedRepetitions:1900000001', combinedRepetitions: 0, combinedScore: 12 },
    { decisions: '', combinedRepetitions: 50, combinedScore: 24 },
    { decisions: 'combinedRepetitions:1900000001', combinedRepetitions: 0, combinedScore: 12 },
  ],
  [
    'what both devices know of is merged',
    { decisions: 'username:1900000001', username: 'Ada' },
    { decisions: 'username:1900000001', username: 'Anna' },
    { decisions: 'username:1900000001' },
  ],
  ['earlier versions decide nothing', { decisions: 'username:1900000001', username: 'Ada' }, {}, {}],
])('%s', (_, own, backup, decided) => {
  expect(findDecided({ ...own }, { ...backup })).toMatchObject(decided);
});

test('a decision is later than those that the device knows, whatever its clock says', () => {
  const first = noteDecision(null, ['username'], 1_900_000_000);
  expect(noteDecision(first, ['username'], 86_400)).toBe('username:1900000001');
  expect(noteDecision(null, ['combinedScore', 'combinedRepetitions'], 5)).toBe(
    'combinedRepetitions:0000000005',
  );
});

test('a device notes what it has added, and nothing while it has added nothing', () => {
  const countsOf = (profile: object) => countsOfDevices({ ...profile }, 'phone');
  expect(countsOf({ roundsCompleted: 5, countsOfDevices: 'tablet:5:0:0' })).toBe('tablet:5:0:0');
  expect(countsOf({ roundsCompleted: 6, countsOfDevices: 'tablet:5:0:0' })).toBe('tablet:5:0:0,phone:1:0:0');
});

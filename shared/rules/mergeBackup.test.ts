import { expect, test } from 'vitest';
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

test('a streak that nobody can have kept, or a day that is none, holds up nobody', () => {
  const honest = { lastEngagedDate: '2027-03-04', currentEngagementStreak: 3 };
  merge(honest, { lastEngagedDate: '2027-03-07', currentEngagementStreak: 1e15 });
  merge(honest, { lastEngagedDate: 'today', currentEngagementStreak: 2, keptDates: 'today' });
});

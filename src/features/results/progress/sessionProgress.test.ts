import { expect, test } from 'vitest';
import { getSessionProgress, type SessionStart, type Standing } from './sessionProgress';

const open = { level: 1, numLevels: 7, done: 5, total: 8 };
const standing: Standing = {
  open,
  percentage: 40,
  sizeOfLevel: (level) => [5, 6, 7][level - 1] ?? 0,
};
const noSession: SessionStart = { level: null, completed: null, percentage: null };

test.each<[string, Partial<Standing>, Partial<SessionStart>, object]>([
  [
    'more places of the same level',
    {},
    { level: 1, completed: 2 },
    { levelGain: 0, doneGain: 3, bar: { from: 25, to: 63 } },
  ],
  [
    'two levels completed',
    { open: { ...open, level: 3, done: 1 } },
    { level: 1, completed: 2 },
    { levelGain: 2, doneGain: 10, bar: { from: 3, to: 13 } },
  ],
  [
    'a lower level than before',
    {},
    { level: 2, completed: 3 },
    { levelGain: -1, doneGain: 2, bar: { from: 3, to: 63 } },
  ],
  ['no session', {}, {}, { levelGain: 0, doneGain: 0, bar: { from: 3, to: 63 } }],
  [
    'a level without places',
    { open: { ...open, done: 0, total: 0 } },
    { level: 1, completed: 0 },
    { doneGain: 0, bar: { from: 3, to: 3 } },
  ],
  [
    'every level completed',
    { open: null, percentage: 80.5 },
    { level: 7, percentage: 80 },
    { kind: 'percentage', percentage: 81, percentageGain: 1, bar: { from: 80, to: 81 } },
  ],
  [
    'too small a gain to tell',
    { open: null },
    { percentage: 39.6 },
    { kind: 'percentage', percentage: 40, percentageGain: 0 },
  ],
])('%s', (_, now, start, expected) => {
  const progress = getSessionProgress({ ...standing, ...now }, { ...noSession, ...start });
  expect(progress).toMatchObject(expected);
});

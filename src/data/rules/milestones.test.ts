import { expect, test } from 'vitest';
import { evaluateMilestones, getNextMilestone, type MilestoneMetrics, modeFirstValues } from './milestones';

const nothing: MilestoneMetrics = {
  rounds: 0,
  modes: 0,
  levels: 0,
  dailies: 0,
  streak: 0,
  ...modeFirstValues([]),
};

test('reached milestones are earned once', () => {
  const metrics = { ...nothing, rounds: 10, modes: 3, ...modeFirstValues(['learn', 'reveal']) };
  expect(evaluateMilestones(metrics, new Set(['first_round']))).toEqual([
    'modes_3',
    'first_reveal',
    'rounds_10',
  ]);
});

test('the next milestone is the one that lacks least', () => {
  expect(getNextMilestone(nothing, new Set())).toMatchObject({
    def: { id: 'first_round' },
    current: 0,
    threshold: 1,
  });
  const metrics = { ...nothing, rounds: 7, modes: 1, streak: 1 };
  expect(getNextMilestone(metrics, new Set(['first_round']))).toMatchObject({
    def: { id: 'rounds_10' },
    current: 7,
    threshold: 10,
  });
});

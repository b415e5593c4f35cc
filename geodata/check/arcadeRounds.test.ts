import { afterEach, beforeEach, expect, test } from 'vitest';
import { buildBaseCriteria } from '@/data/criteria/baseCriteria';
import { selectRound } from '@/features/matchPoint/selectRound';
import { buildLinkCriteria } from '@/features/theLink/linkCriteria';
import { selectLinkRound } from '@/features/theLink/linkRounds';
import { random, resetClock, setRandom } from '@/platform/clock';
import type { MatchPointRoundType } from '@/store/matchPointRules';
import './world';

// Whole runs of both modes on the facts that the app ships.

const RUNS = 500;
const ROUNDS = 15;

beforeEach(() => setRandom(1));
afterEach(resetClock);

/** Average difficulty of the first, the middle and the last five rounds. */
function thirds(rounds: readonly { index: number; difficulty: number }[]) {
  return [0, 5, 10].map((from) => {
    const part = rounds.filter(({ index }) => index > from && index <= from + 5);
    return part.reduce((sum, { difficulty }) => sum + difficulty, 0) / part.length;
  });
}

test('Match Point always finds a new question with countries enough, harder as the run goes on', () => {
  const base = buildBaseCriteria('en');
  const rounds = [];
  for (let run = 0; run < RUNS; run++) {
    const usedSignatures = new Set<string>();
    let previousType: MatchPointRoundType | null = null;
    for (let index = 1; index <= ROUNDS; index++) {
      const round = selectRound({ base, roundIndex: index, usedSignatures, previousType });
      if (!round || round.matchIds.length < 5) throw new Error(`Round ${index}: ${round?.signature}`);
      rounds.push({ index, difficulty: round.difficulty });
      usedSignatures.add(round.signature);
      previousType = round.type;
    }
  }
  const [first, middle, last] = thirds(rounds);
  expect(middle - first).toBeGreaterThan(0.05);
  expect(last - middle).toBeGreaterThan(0.1);
});

test('The Link always finds something new with one right answer, harder as the run goes on', () => {
  const { stored, variants } = buildLinkCriteria('en');
  const rounds = [];
  const targets = new Set<string>();
  for (let run = 0; run < RUNS; run++) {
    const usedFamilies = new Set<string>();
    for (let index = 1; index <= ROUNDS; index++) {
      const criteria = [...stored, ...variants.map((list) => list[Math.floor(random() * list.length)])];
      const round = selectLinkRound({
        criteria,
        roundIndex: index,
        usedFamilies,
        recentFamilies: new Set(),
      });
      if (!round || usedFamilies.has(round.meta.targetFamily)) throw new Error(`Round ${index}`);
      const fitting = criteria.filter(({ matchSet }) => round.clueIso3.every((code) => matchSet.has(code)));
      if (fitting.length !== 1 || fitting[0].id !== round.correctId)
        throw new Error(`Unfair: ${round.clueIso3}`);
      rounds.push({ index, difficulty: round.difficulty });
      usedFamilies.add(round.meta.targetFamily);
      targets.add(round.correctId);
    }
  }
  const [first, middle, last] = thirds(rounds);
  expect(middle - first).toBeGreaterThan(0.1);
  expect(last - middle).toBeGreaterThan(0.1);
  expect(targets.size).toBeGreaterThan(60);
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { buildBaseCriteria } from '@/data/criteria/baseCriteria';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { MatchPoint } from '@/features/matchPoint/MatchPointManager';
import { selectRound } from '@/features/matchPoint/selectRound';
import { buildLinkCriteria } from '@/features/theLink/linkCriteria';
import { selectLinkRound } from '@/features/theLink/linkRounds';
import { TheLink } from '@/features/theLink/TheLinkManager';
import { resetClock, setRandom } from '@/platform/clock';
import { store } from '@/store/store';
import './world';

// Plays whole runs of both games with the packaged facts. No question may come again within fifteen rounds.

const RUNS = 500;
const ROUNDS = 15;
/** A busy machine needs long for thousands of rounds. */
vi.setConfig({ testTimeout: 60_000 });

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(AudioManager, 'playSound').mockImplementation(() => {});
  setRandom(1);
});
afterEach(() => {
  resetClock();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** Checks that the texts of a new round weren't in one of the last rounds. */
class Memory {
  private readonly rounds: (readonly string[])[] = [];

  add(texts: readonly string[]): void {
    expect(
      this.rounds
        .slice(-ROUNDS)
        .flat()
        .filter((text) => texts.includes(text)),
    ).toEqual([]);
    this.rounds.push(texts);
  }
}

test('Match Point always has a question that can be answered', () => {
  const manager = new MatchPoint();
  const memory = new Memory();
  const run = () => store.getState().matchPoint;
  const countries = new Map(
    [...QVStaticLocation.getAll().where({ locationType: 'country' })]
      .reverse()
      .map((country) => [country.adm0_a3, country]),
  );
  for (let i = 0; i < RUNS; i++) {
    manager.startRun();
    for (let index = 1; index <= ROUNDS; index++) {
      const { clauses, matchIds, targetCount, roundIndex } = run();
      expect(roundIndex).toBe(index);
      memory.add(clauses.map(({ label }) => label));
      // Lets the clock of a speed round start.
      vi.advanceTimersByTime(2000);
      for (const code of matchIds.slice(0, targetCount)) {
        const country = countries.get(code);
        if (country) manager.tapCountry(country);
      }
      expect(run()).toMatchObject({ status: 'reveal', roundsCleared: index, livesRemaining: 5 });
      if (index < ROUNDS) manager.advanceRound();
    }
    manager.reset();
  }
});

test('The Link always has one right answer, and asks for almost everything', () => {
  const manager = new TheLink();
  const memory = new Memory();
  const { stored, variants } = buildLinkCriteria('en');
  const run = () => store.getState().theLink;
  const asked = new Set<string | null>();
  for (let i = 0; i < RUNS; i++) {
    manager.startRun();
    for (let index = 1; index <= ROUNDS; index++) {
      const { options, correctId, clueIso3 } = run();
      const answer = options.filter(({ id }) => id === correctId);
      const fitting = stored.filter(({ matchSet }) => clueIso3.every((code) => matchSet.has(code)));
      const isNumber = variants.flat().some(({ id }) => id === correctId);
      expect(fitting.map(({ id }) => id)).toEqual(isNumber ? [] : [correctId]);
      memory.add(answer.map(({ title }) => title));
      asked.add(correctId);
      manager.guess(answer[0], null);
      if (index < ROUNDS) manager.nextRound();
    }
    expect(run().scored).toHaveLength(ROUNDS);
    manager.teardown();
  }
  expect(asked.size).toBeGreaterThan(65);
});

test('both get harder from round to round', () => {
  const none = new Set<string>();
  const base = buildBaseCriteria('en');
  const { stored: criteria } = buildLinkCriteria('en');
  const games = [
    (roundIndex: number) => selectRound({ base, roundIndex, usedSignatures: none }),
    (roundIndex: number) =>
      selectLinkRound({ criteria, roundIndex, usedFamilies: none, recentFamilies: none }),
  ];
  for (const select of games) {
    const [first, middle, last] = [1, 8, ROUNDS].map((roundIndex) => {
      const rounds = Array.from({ length: RUNS }, () => select(roundIndex)?.difficulty ?? 0);
      return rounds.reduce((sum, difficulty) => sum + difficulty, 0) / RUNS;
    });
    expect(middle - first).toBeGreaterThan(0.1);
    expect(last - middle).toBeGreaterThan(0.1);
  }
});

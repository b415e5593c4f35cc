import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { openFacts } from '@/data/criteria/testing';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { resetClock, setRandom } from '@/platform/clock';
import { FxBus } from '@/quiz/effects/FxBus';
import { store } from '@/store/store';
import { MatchPoint } from './MatchPointManager';
import { matchPointActions } from './matchPointReducer';
import { selectMpResult } from './matchPointSelectors';

const run = () => store.getState().matchPoint;
const happened: string[] = [];
let manager: MatchPoint;
let stopListening = () => {};

const codes = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => `C${from + i}`);

/** A world with thirty countries, of which the first six answer hidden questions and the last six are islands. */
async function openWorld(...questions: ('hidden' | 'visible')[]) {
  await openFacts({
    countries: codes(1, 30).map((iso3) => ({ iso3, island: codes(25, 30).includes(iso3) })),
    facts: codes(1, 6).map((iso3) => `${iso3}:secret:bool:true`),
    criteria: [
      { id: 'hidden', label_en: 'Hidden', factKey: 'secret', specJson: '{"predicate":{"op":"truthy"}}' },
      { id: 'visible', label_en: 'On islands', specJson: '{"kind":"boolean","metric":"island"}' },
    ]
      .filter(({ id }) => questions.some((wanted) => wanted === id))
      .map((criterion) => ({ ...criterion, qualifyingCount: 6 })),
  });
}

const tap = (...ids: string[]) => {
  for (const id of ids) {
    const location = QVStaticLocation.getById(id);
    if (location) manager.tapCountry(location);
  }
};

beforeEach(() => {
  vi.useFakeTimers();
  setRandom(1);
  vi.spyOn(AudioManager, 'playSoundAfterColors').mockImplementation((name) => void happened.push(name));
  stopListening = FxBus.subscribe((event) => {
    happened.push('remaining' in event ? `${event.type} ${event.remaining}` : event.type);
  });
  AppSettings.setMatchPointBest(300);
  manager = new MatchPoint();
});
afterEach(() => {
  manager.reset();
  stopListening();
  happened.length = 0;
  resetClock();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a round is cleared by its first three countries, and its answer shows for a while', async () => {
  await openWorld('hidden');
  manager.startRun();
  tap('C1', 'C1', 'C2', 'C3', 'C4');
  expect(run()).toMatchObject({
    status: 'reveal',
    foundIds: ['C1', 'C2', 'C3'],
    score: 300,
    roundsCleared: 1,
  });
  expect(happened).toEqual(['correct', 'WIN', 'correct', 'WIN', 'correct', 'LEVEL_COMPLETE', 'roundCleared']);
  // This world has only one question, so the run ends.
  vi.advanceTimersByTime(2999);
  expect(run().status).toBe('reveal');
  vi.advanceTimersByTime(1);
  expect(run()).toMatchObject({
    status: 'finished',
    result: { roundsCleared: 1, score: 300, bestScore: 300, newBest: false },
  });
  expect([AppSettings.getMatchPointBest(), AppSettings.getMatchPointLast()]).toEqual([300, 300]);
});

test('a wrong country costs a life once; territories cost nothing', async () => {
  await openWorld('hidden');
  manager.startRun();
  const territory = QVStaticLocation.getById('C9');
  const isAsked = territory && manager.tapCountry(Object.create(territory, { dependent: { value: true } }));
  expect(isAsked).toBe(false);
  expect(happened).toEqual([]);
  tap('C10', 'C10');
  expect(run()).toMatchObject({ livesRemaining: 4, wrongIds: ['C10'] });
  expect(happened).toEqual(['FAIL', 'wrong', 'lifeLost 4']);
});

test('the last life decides the run, but its answer stays until the player goes on', async () => {
  await openWorld('hidden');
  AppSettings.setMatchPointBest(99);
  manager.startRun();
  tap('C1', 'C10', 'C11', 'C12', 'C13', 'C14', 'C15');
  expect([AppSettings.getMatchPointBest(), AppSettings.getMatchPointLast()]).toEqual([100, 100]);
  vi.advanceTimersByTime(60_000);
  expect(run()).toMatchObject({ status: 'reveal', livesRemaining: 0, roundsCleared: 0 });
  expect(selectMpResult(store.getState())).toBeNull();
  manager.advanceRound();
  expect(selectMpResult(store.getState())).toMatchObject({ score: 100, bestScore: 100, newBest: true });
  manager.startRun();
  expect(run()).toMatchObject({ status: 'running', livesRemaining: 5, score: 0 });
});

test('the best score is that of the best run', async () => {
  await openWorld('hidden');
  AppSettings.setMatchPointBest(299);
  manager.startRun();
  tap('C1', 'C2', 'C3');
  manager.advanceRound();
  expect(run().result).toMatchObject({ score: 300, bestScore: 300, newBest: true });
  expect(AppSettings.getMatchPointBest()).toBe(300);
});

test('a second press on the button skips no round', async () => {
  await openWorld('hidden', 'visible');
  manager.startRun();
  vi.advanceTimersByTime(1500);
  tap(...run().matchIds.slice(0, 3));
  manager.advanceRound();
  const next = run();
  expect(next).toMatchObject({ status: 'running', roundIndex: 2 });
  manager.advanceRound();
  expect(run()).toBe(next);
});

test('the life of fifteen right taps in a row comes only when one is missing', async () => {
  await openWorld('hidden');
  manager.startRun();
  tap('C10');
  store.dispatch(matchPointActions.correctTap('C1', 0));
  for (let i = 0; i < 13; i++) store.dispatch(matchPointActions.correctTap('C1', 0));
  happened.length = 0;
  tap('C2');
  expect(happened.slice(0, 3)).toEqual(['correct', 'lifeGained 5', 'DAILY_CHIME_1']);
  expect(run().livesRemaining).toBe(5);
});

test('a speed round waits, ticks at the end and runs out', async () => {
  await openWorld('visible');
  manager.startRun();
  tap('C25');
  expect(run()).toMatchObject({ roundType: 'timed', timeRemaining: 15, foundIds: [] });
  vi.advanceTimersByTime(2499);
  expect(run().timeRemaining).toBe(15);
  vi.advanceTimersByTime(1);
  expect(run().timeRemaining).toBe(14);
  tap('C25', 'C1');
  expect(run()).toMatchObject({ foundIds: ['C25'], wrongIds: ['C1'], livesRemaining: 5, streak: 1 });
  happened.length = 0;
  vi.advanceTimersByTime(14_000);
  expect(happened).toEqual(['TICK', 'TICK', 'TICK', 'FAIL', 'lifeLost 4']);
  expect(run()).toMatchObject({ status: 'reveal', livesRemaining: 4, streak: 0, roundsCleared: 0 });
});

test('time left and a clean round are worth points once the next round starts', async () => {
  await openWorld('visible', 'hidden');
  const bonuses: Record<string, number> = {};
  manager.startRun();
  for (let i = 0; i < 2; i++) {
    const { roundType, matchIds, targetCount } = run();
    vi.advanceTimersByTime(1500 + 2000);
    tap(...matchIds.slice(0, targetCount));
    const before = run().score;
    manager.advanceRound();
    if (run().status === 'running') bonuses[roundType ?? ''] = run().score - before;
  }
  // Only the first round is followed by another one.
  expect([{ single: 250 }, { timed: 13 * 25 }]).toContainEqual(bonuses);
});

test('nothing goes on after the screen has gone, nor when the player looks at the answer', async () => {
  await openWorld('hidden', 'visible');
  manager.startRun();
  vi.advanceTimersByTime(2000);
  tap(...run().matchIds.slice(0, 3));
  manager.cancelRevealAutoAdvance();
  vi.advanceTimersByTime(10_000);
  expect(run()).toMatchObject({ status: 'reveal', revealAutoCancelled: true });
  manager.advanceRound();
  manager.reset();
  vi.advanceTimersByTime(60_000);
  expect(run().status).toBe('idle');
  expect(AppSettings.getMatchPointBest()).toBe(300);

  // A speed round whose clock is running.
  await openWorld('visible');
  manager = new MatchPoint();
  manager.startRun();
  vi.advanceTimersByTime(3000);
  expect(run().roundType).toBe('timed');
  happened.length = 0;
  manager.reset();
  vi.advanceTimersByTime(60_000);
  expect([run().status, happened]).toEqual(['idle', []]);
});

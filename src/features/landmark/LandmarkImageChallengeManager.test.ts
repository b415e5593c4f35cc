import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { AppConstants } from '@/core/build/AppConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { loadImage } from '@/platform/images';
import { areasOfFilter } from '@/quiz/map/countryAreas';
import { store } from '@/store/store';
import { LandmarkImageChallenge } from './LandmarkImageChallengeManager';
import { selectLicCurrentRound, selectLicScore } from './landmarkImageChallengeReducer';
import { sampleDeck } from './sampleDeck';

vi.mock('@/platform/images', () => ({ loadImage: vi.fn() }));

const run = () => store.getState().landmarkImageChallenge;
const sounds: string[] = [];
let manager: LandmarkImageChallenge;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.mocked(loadImage).mockResolvedValue(true);
  vi.spyOn(AudioManager, 'playSoundAfterColors').mockImplementation((name) => void sounds.push(name));
  SettingsManager.setValue('LANDMARK_IMAGE_CHALLENGE_RUNS', []);
  SettingsManager.setValue('LANDMARK_IMAGE_CHALLENGE_BEST', 0);
  manager = new LandmarkImageChallenge();
  manager.reset();
  await manager.startRun(sampleDeck);
  sounds.length = 0;
});
afterEach(() => {
  manager.reset();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const answerId = () => selectLicCurrentRound(store.getState())?.countryId ?? '';
const select = (countryId: string) =>
  manager.selectCountry({ countryId, coordinate: { latitude: 0, longitude: 0 }, filter: null });
function confirm(...countryIds: string[]): void {
  for (const countryId of countryIds) {
    select(countryId);
    manager.confirmSelection();
  }
}

test('a new picture every five seconds, seven more after the last, then the country is lost', () => {
  const shown: number[] = [];
  for (let second = 0; second < 27; second++) {
    shown.push(run().imagesShown);
    expect(run().reveal).toBeNull();
    vi.advanceTimersByTime(1000);
  }
  expect([0, 4, 5, 10, 15, 20, 26].map((second) => shown[second])).toEqual([1, 1, 2, 3, 4, 5, 5]);
  expect(run()).toMatchObject({ lives: 0, reveal: { correct: false, startIndex: 4 } });
  expect(run().reveal?.landmarks).toHaveLength(5);
  expect(sounds).toEqual(['TICK', 'TICK', 'TICK', 'TICK', 'FAIL']);
  // The run counts from here on, also if the player leaves while the answer is visible.
  const runs = SettingsManager.getValue('LANDMARK_IMAGE_CHALLENGE_RUNS');
  expect(runs).toMatchObject([{ score: 0, locations: 1, countriesCleared: 0, isBest: false }]);

  vi.advanceTimersByTime(9000);
  expect(run().status).toBe('finished');
  expect(SettingsManager.getValue('LANDMARK_IMAGE_CHALLENGE_RUNS')).toEqual(runs);
});

test('wrong guesses cost points, the right one earns what is left and leads on', () => {
  const answer = answerId();
  confirm('XXX', 'XXX');
  expect(run()).toMatchObject({ wrongGuesses: 1, pending: null, lives: 1 });
  vi.advanceTimersByTime(5000);
  confirm(answer);
  expect(run()).toMatchObject({ roundIndex: 1, lastResult: { points: 700 }, reveal: { countryId: answer } });
  expect(run().reveal?.landmarks).toHaveLength(2);
  expect(sounds).toEqual(['PIN', 'FAIL', 'TICK', 'PIN', 'WIN']);
  // During the reveal nothing can be chosen.
  confirm(answerId());
  expect(selectLicScore(store.getState())).toBe(700);

  manager.cancelRevealAutoAdvance();
  vi.advanceTimersByTime(60_000);
  expect(run().reveal).toMatchObject({ autoAdvancing: false });
  manager.continueAfterReveal();
  expect(run()).toMatchObject({ reveal: null, eliminated: [], imagesShown: 1 });
  vi.advanceTimersByTime(5000);
  expect(run().imagesShown).toBe(2);
});

test('a sight on a border stands for both countries, until a picture shows which one is meant', async () => {
  const [country] = sampleDeck;
  const landmarks = country.landmarks.map((clue, i) => ({ ...clue, alsoIn: i === 0 ? ['CHN'] : [] }));
  for (const [pictures, correct] of [
    [1, true],
    [2, false],
  ] as const) {
    manager.reset();
    await manager.startRun([{ ...country, landmarks }]);
    vi.advanceTimersByTime(5000 * (pictures - 1));
    confirm('CHN');
    expect(run().lastResult?.correct ?? false).toBe(correct);
    if (correct) expect(areasOfFilter(run().reveal?.filter ?? null)).toContain('CHN');
  }
});

test.each([
  ['the right country counts', true, 400],
  ['a wrong one is just late', false, 0],
])('time runs out with a choice that is not confirmed: %s', (_, isRight, points) => {
  vi.advanceTimersByTime(26_000);
  select(isRight ? answerId() : 'XXX');
  vi.advanceTimersByTime(1000);
  expect(run()).toMatchObject({ lastResult: { correct: isRight, points }, eliminated: [], wrongGuesses: 0 });
});

test('a country without points left is lost at once, by a guess or by the next picture', () => {
  vi.advanceTimersByTime(15_000);
  confirm('AAA', 'BBB', 'CCC');
  expect(run().reveal).toBeNull();
  vi.advanceTimersByTime(5000);
  expect(run().reveal).toMatchObject({ correct: false });

  manager.reset();
  return manager.startRun(sampleDeck).then(() => {
    vi.advanceTimersByTime(15_000);
    confirm('AAA', 'BBB', 'CCC', 'DDD');
    expect(run()).toMatchObject({ reveal: { correct: false }, lives: 0 });
  });
});

test('more lives, and a deck that begins anew', async () => {
  const { CONFIGURATION } = AppConstants;
  vi.spyOn(SettingsManager, 'getConfiguration').mockReturnValue({
    ...CONFIGURATION,
    LANDMARK_IMAGE_CHALLENGE: { ...CONFIGURATION.LANDMARK_IMAGE_CHALLENGE, lives: 2 },
  });
  manager.reset();
  await manager.startRun(sampleDeck.slice(0, 2));
  const [first, second] = run().deck.map(({ countryId }) => countryId);
  for (const answer of [first, second, first]) {
    expect(answerId()).toBe(answer);
    confirm(answer);
    manager.continueAfterReveal();
  }
  for (const status of ['running', 'finished']) {
    vi.advanceTimersByTime(27_000);
    manager.continueAfterReveal();
    expect(run().status).toBe(status);
  }
  expect(SettingsManager.getValue('LANDMARK_IMAGE_CHALLENGE_BEST')).toBe(3000);
});

test('the start waits for its picture, but not for ever, and not for a player who has left', async () => {
  vi.mocked(loadImage).mockReturnValue(new Promise(() => {}));
  manager.reset();
  const starts = [manager.startRun(sampleDeck), manager.startRun(sampleDeck)];
  await vi.advanceTimersByTimeAsync(4000);
  expect(run().status).toBe('idle');
  await vi.advanceTimersByTimeAsync(1000);
  await Promise.all(starts);
  expect(run().status).toBe('running');

  manager.reset();
  const left = manager.startRun(sampleDeck);
  manager.reset();
  await vi.advanceTimersByTimeAsync(60_000);
  await left;
  expect([run().status, run().imagesShown]).toEqual(['idle', 1]);
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { buildGraph, type WorldGraph } from '@/data/worldGraph';
import { resetClock, setRandom } from '@/platform/clock';
import { store } from '@/store/store';
import { BorderHop, INTERSTITIAL_DURATION_MS } from './BorderHopManager';
import { borderHopActions } from './borderHopReducer';

const world = vi.hoisted((): { graph: WorldGraph | null } => ({ graph: null }));
vi.mock('@/data/worldGraph', async (load) => ({
  ...(await load<typeof import('@/data/worldGraph')>()),
  getWorldGraph: () => world.graph,
}));

const EAST = ['germany', 'poland', 'lithuania', 'latvia', 'estonia'];
const journey = () => store.getState().borderHop;
const sounds: string[] = [];
let manager: BorderHop;

/** Connects each country with the next one. */
const row = (...ids: string[]) => ids.slice(1).map((id, i) => [ids[i], id]);

beforeEach(async () => {
  vi.useFakeTimers();
  await openFixture();
  vi.spyOn(AudioManager, 'playSoundAfterColors').mockImplementation((name) => void sounds.push(name));
  // Makes the best known country, Germany, the start.
  setRandom(() => 0);
  const seaLinks = [
    ...row(...EAST, 'finland', 'sweden', 'norway'),
    ...row('germany', 'france', 'spain', 'portugal'),
  ];
  world.graph = buildGraph({ landBorders: {}, seaLinks });
  manager = new BorderHop();
  manager.reset();
  AppSettings.setBorderHopBestLegs(0);
  AppSettings.setBorderHopLastLegs(0);
  sounds.length = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

const hop = (...ids: string[]) => ids.forEach((uuid) => void manager.tapCountry({ uuid }));
/** Sets the remaining hops as if so many had been wasted. */
function waste(hops: number): void {
  for (let i = 0; i < hops; i++) store.dispatch(borderHopActions.countryClaimed('germany'));
}

test('a leg without a detour, the pause after it, and the next leg', () => {
  manager.startJourney();
  expect(journey()).toMatchObject({
    startId: 'germany',
    destinationId: 'estonia',
    par: 4,
    hopsRemaining: 10,
  });
  // The last country, a visited one and one that isn't a neighbour.
  hop('germany', 'poland', 'poland', 'germany', 'latvia');
  expect([journey().claimedIds, journey().hopsRemaining]).toEqual([['germany', 'poland'], 9]);

  hop('lithuania', 'latvia', 'estonia');
  expect(journey()).toMatchObject({ status: 'interstitial', lastLegPerfect: true, hopsRemaining: 13 });
  expect(sounds).toEqual(['MENU_CLICK', 'MENU_CLICK', 'MENU_CLICK', 'LEVEL_COMPLETE']);
  hop('finland');
  manager.startJourney();
  expect(journey().claimedIds).toHaveLength(5);

  vi.advanceTimersByTime(INTERSTITIAL_DURATION_MS);
  // Germany would be four hops away, but the journey has come from there.
  expect(journey()).toMatchObject({
    status: 'running',
    legIndex: 2,
    startId: 'estonia',
    destinationId: 'france',
  });
  expect(journey().trailIds).toEqual(EAST);
  expect(journey().hopsRemaining).toBe(13);
});

test('the next leg waits once the player has touched the map', () => {
  manager.startJourney();
  hop(...EAST);
  manager.cancelAutoAdvance();
  vi.advanceTimersByTime(10 * INTERSTITIAL_DURATION_MS);
  expect(journey()).toMatchObject({ status: 'interstitial', autoAdvancing: false });
  manager.advanceLeg();
  manager.advanceLeg();
  expect(journey().legIndex).toBe(2);
});

test('the last hop still reaches the destination', () => {
  manager.startJourney();
  hop('poland', 'lithuania');
  waste(6);
  store.dispatch(borderHopActions.countryClaimed('latvia'));
  hop('estonia');
  expect(journey()).toMatchObject({ status: 'interstitial', hopsRemaining: 5, lastLegPerfect: false });
});

test('a journey that ends is stored, one that is left is not', () => {
  const record = vi.spyOn(User, 'recordRoundCompletion');
  manager.startJourney();
  hop(...EAST);
  manager.advanceLeg();
  manager.reset();
  vi.runAllTimers();
  expect([journey().status, record.mock.calls.length, AppSettings.getBorderHopBestLegs()]).toEqual([
    'idle',
    0,
    0,
  ]);

  manager.startJourney();
  hop(...EAST);
  manager.advanceLeg();
  // Goes to a country without further neighbours.
  hop('finland', 'sweden', 'norway');
  expect(journey().result).toEqual({
    legsCompleted: 1,
    totalCountries: 8,
    bestLegs: 1,
    newBest: true,
    endReason: 'stuck',
  });
  vi.advanceTimersByTime(100);
  expect([sounds.at(-1), record.mock.calls]).toEqual(['FAIL', [['border_hop']]]);

  manager.startJourney();
  hop('france', 'spain', 'portugal');
  expect(journey().result).toMatchObject({ legsCompleted: 0, bestLegs: 1, newBest: false });
  expect([AppSettings.getBorderHopBestLegs(), AppSettings.getBorderHopLastLegs()]).toEqual([1, 0]);
});

test('without hops the journey ends, also where no way leads on', () => {
  manager.startJourney();
  hop('france');
  waste(7);
  store.dispatch(borderHopActions.countryClaimed('spain'));
  hop('portugal');
  expect(journey().result).toMatchObject({ endReason: 'out_of_hops', legsCompleted: 0 });
});

test('without a further leg the journey has gone through the world', () => {
  world.graph = buildGraph({ landBorders: {}, seaLinks: row(...EAST) });
  manager.startJourney();
  hop(...EAST);
  expect(journey().status).toBe('interstitial');
  vi.advanceTimersByTime(INTERSTITIAL_DURATION_MS);
  expect(journey().result).toMatchObject({ endReason: 'dead_end', legsCompleted: 1, newBest: true });
  expect(sounds.at(-1)).toBe('LEVEL_COMPLETE');
});

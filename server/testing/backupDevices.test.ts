import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { ResultStatus } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { answer } from '@/data/testing/answer';
import { openWorld } from '@/data/testing/fixture';
import { collectBackup } from '@/data/userdata/exchange';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { random, setClock, setRandom } from '@/platform/clock';
import { startBackend } from './backend';
import { type BackupDevice, openDevice, use } from './backupDevice';

// Several devices of one player that are offline now and then. They run the app's own code.

const DAY = 86_400_000;
const START = new Date(2031, 2, 10, 12).getTime();
const PLACES = ['france', 'germany', 'italy'];
const COURSES = 40;

const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];

let backend: Awaited<ReturnType<typeof startBackend>>;
const { RELEASE } = AppConstants.CONFIGURATION.API;
const send = globalThis.fetch;

beforeAll(async () => {
  backend = await startBackend();
  vi.stubGlobal('fetch', sendOn);
  AppConstants.CONFIGURATION.API.RELEASE = backend.address;
  await openWorld();
});
afterAll(async () => {
  AppConstants.CONFIGURATION.API.RELEASE = RELEASE;
  vi.unstubAllGlobals();
  await backend.stop();
});

const state = () =>
  [UserdataLocation, UserdataCategory, User]
    .flatMap((Class) => Class.getAll().items.map((record) => JSON.stringify(record)))
    .sort();

/** What happens while a request travels. */
let travel = () => {};

/** The replies don't tell the time, which is another one here. */
async function sendOn(address: string, options: RequestInit): Promise<Response> {
  travel();
  const reply = await send(address, options);
  const text = await reply.text();
  travel();
  return new Response(text, reply.ok ? {} : { status: reply.status });
}

test('whatever gets lost on the way, devices end up equal, and each round counts once', async () => {
  setRandom(11);
  for (let course = 0; course < COURSES; course++) {
    const secrets = new Map();
    const devices: BackupDevice[] = [];
    while (devices.length < 2 + (course % 2)) {
      devices.push(await openDevice(secrets));
      SettingsManager.setValue('CURRENT_USER_ID', 'me');
      User.getCurrentUser();
    }
    const days = new Set<number>();
    const answers = new Map<string, number>();
    let [day, rounds, time] = [0, 0, START];

    const play = () => {
      time += 1000;
      setClock(time + day * DAY);
      if (random() < 0.3) {
        User.recordDay();
        User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
        rounds++;
        days.add(day);
        return;
      }
      const place = pick(PLACES);
      answer(place, pick([ResultStatus.RIGHT, ResultStatus.WRONG]));
      const count = UserdataLocation.getForLocation(place)?.combinedRepetitions ?? 0;
      answers.set(place, Math.max(count, answers.get(place) ?? 0));
    };

    for (let step = 0; step < 25; step++) {
      const device = pick(devices);
      use(device);
      const what = random();
      if (what < 0.5) play();
      else if (what < 0.6 && day < 5) day++;
      else {
        // Requests and replies get lost, and the player goes on playing.
        travel = () => {
          if (random() < 0.2) throw new Error('no network');
          if (random() < 0.2) play();
        };
        await device.backup.sync();
        travel = () => {};
      }
    }
    for (const device of [...devices, ...devices, ...devices]) {
      use(device);
      expect(await device.backup.sync(), `course ${course}`).toBe(true);
    }
    const [first, ...others] = devices.map((device) => {
      use(device);
      return state();
    });
    for (const other of others) expect(other, `course ${course}`).toEqual(first);
    for (const [place, count] of answers)
      expect(UserdataLocation.getForLocation(place)?.combinedRepetitions).toBeGreaterThanOrEqual(count);
    let streak = 0;
    while (days.has(Math.max(...days) - streak)) streak++;
    if (rounds > 0)
      expect(User.getById('me'), `course ${course}`).toMatchObject({
        roundsCompleted: rounds,
        currentEngagementStreak: streak,
      });
    expect(collectBackup()).toEqual({});
  }
});

import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { answer } from '@/data/testing/answer';
import { openWorld } from '@/data/testing/fixture';
import { collectBackup } from '@/data/userdata/exchange';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { random, setClock, setRandom, startClock } from '@/platform/clock';
import type { Credential } from '@/platform/credentials';
import { noteGap } from '../backup/changes';
import { startBackend } from './backend';
import { type BackupDevice, openDevice, reset, use } from './backupDevice';

// Several devices of one player that are offline now and then. They run the app's own code.

const DAY = 86_400_000;
const PLACES = ['france', 'germany', 'italy'];
const COURSES = 15;

const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];

let backend: Awaited<ReturnType<typeof startBackend>>;
const { RELEASE } = AppConstants.CONFIGURATION.API;
const send = globalThis.fetch;

beforeAll(async () => {
  setRandom(11);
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

/** The true time. */
let time = new Date(2031, 2, 10, 12).getTime();
/** What happens while a request or its reply travels. */
let travel = () => {};

async function sendOn(address: string, options: RequestInit): Promise<Response> {
  travel();
  const reply = await send(address, options);
  const text = await reply.text();
  travel();
  return new Response(text, { status: reply.status, headers: { Date: new Date(time).toUTCString() } });
}

/** What the player has done on all devices. */
class Course {
  readonly secrets = new Map<string, Credential>();
  readonly devices: BackupDevice[] = [];
  /** By how many days the clock of each device is wrong. */
  readonly clocks = new Map<BackupDevice, number>();
  rounds = 0;
  readonly days = new Set<number>();
  /** The last name that the player chose, if any. */
  name = '';
  /** The most answers to each place on one device. */
  readonly answers = new Map<string, number>();

  async open(count: number): Promise<void> {
    while (this.devices.length < count) {
      this.devices.push(await openDevice(this.secrets));
      AppSettings.setCurrentUserID('me');
      User.getCurrentUser();
    }
  }

  use(device: BackupDevice): void {
    use(device);
    this.setClock(device);
    startClock();
  }

  private setClock(device: BackupDevice): void {
    setClock(time + (this.clocks.get(device) ?? 0) * DAY);
  }

  play(device: BackupDevice): void {
    time += 1000;
    this.setClock(device);
    if (random() < 0.3) {
      User.recordDay();
      User.recordRoundCompletion(ENGAGEMENT_MODE.DAILY);
      User.incrementLevelsCompleted(2);
      this.rounds++;
      this.days.add(Math.floor(time / DAY));
      return;
    }
    if (random() < 0.1) {
      this.name = `Ada ${time}`;
      User.getById('me')?.changeUsername(this.name);
      return;
    }
    const place = pick(PLACES);
    answer(place, pick([ResultStatus.RIGHT, ResultStatus.WRONG]));
    const count = UserdataLocation.getForLocation(place)?.combinedRepetitions ?? 0;
    this.answers.set(place, Math.max(count, this.answers.get(place) ?? 0));
  }

  /** Requests and replies get lost, and the player goes on playing meanwhile. */
  async syncBadly(device: BackupDevice): Promise<void> {
    travel = () => {
      if (random() < 0.2) throw new Error('no network');
      if (random() < 0.2) this.play(device);
    };
    await device.backup.sync();
    travel = () => {};
  }

  /** What the devices have once all have met the backup. */
  async finish(): Promise<string[][]> {
    const results = new Map<BackupDevice, string[]>();
    for (const device of [...this.devices, ...this.devices, ...this.devices]) {
      this.use(device);
      expect(await device.backup.sync()).toBe(true);
      const records = [...UserdataLocation.getAll(), ...UserdataCategory.getAll(), ...User.getAll()];
      results.set(device, records.map((record) => JSON.stringify(record)).sort());
    }
    return [...results.values()];
  }
}

type Incident = (device: BackupDevice, course: Course) => void | Promise<void>;

const resetDevice: Incident = async (device) => {
  // What only this device has is lost with it.
  expect(await device.backup.sync()).toBe(true);
  await reset(device);
  AppSettings.setCurrentUserID('me');
  User.getCurrentUser();
};

/** An earlier state of the account's changes: the time of the last one. */
let copy: number | undefined;
const copyServer: Incident = async (_, { secrets }) => {
  const [account] = secrets.values();
  const [{ stamp } = { stamp: 0 }] = await backend.database.query<{ stamp: number }>(
    'select stamp from backup_accounts where username = $1',
    [account?.username],
  );
  if (copy === undefined || random() < 0.5) {
    copy = stamp;
    return;
  }
  const place = [account?.username, copy];
  await backend.database.query('delete from backup_changes where username = $1 and stamp > $2', place);
  await backend.database.query('update backup_accounts set stamp = $2 where username = $1', place);
  await noteGap(backend.database);
};

test.each<[what: string, Incident]>([
  ['the network fails', () => {}],
  ['clocks are wrong', (device, course) => void course.clocks.set(device, pick([0, -5, 2, 400]))],
  ['devices are reset', resetDevice],
  ['the server goes on with an older copy', copyServer],
])('where %s, devices end up equal, and each round counts once', async (what, happen) => {
  for (let number = 0; number < COURSES; number++) {
    time += 30 * DAY;
    copy = undefined;
    const course = new Course();
    await course.open(2 + (number % 2));
    for (let step = 0; step < 25; step++) {
      const device = pick(course.devices);
      course.use(device);
      const luck = random();
      if (luck < 0.45) course.play(device);
      else if (luck < 0.55) time += DAY;
      else if (luck < 0.65) await happen(device, course);
      else await course.syncBadly(device);
    }
    const [first, ...others] = await course.finish();
    for (const other of others) expect(other, `course ${number}`).toEqual(first);
    expect(collectBackup()).toEqual({});

    for (const [place, count] of course.answers)
      expect(UserdataLocation.getForLocation(place)?.combinedRepetitions).toBeGreaterThanOrEqual(count);
    const { days, rounds, name } = course;
    let streak = 0;
    while (days.has(Math.max(...days) - streak)) streak++;
    const profile = User.getById('me');
    const { roundsCompleted, levelsCompleted, dailiesCompleted } = profile ?? {};
    const counts = [roundsCompleted, levelsCompleted, dailiesCompleted];
    expect(counts, `course ${number}`).toEqual([rounds, 2 * rounds, rounds]);
    if (what === 'clocks are wrong') continue;
    expect(profile?.currentEngagementStreak, `course ${number}`).toBe(streak);
    expect(profile?.username, `course ${number}`).toContain(name);
  }
});

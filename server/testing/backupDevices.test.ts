import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { GameMode, ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { databases } from '@/data/databases';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { answer } from '@/data/testing/answer';
import { openProgress, openWorld } from '@/data/testing/fixture';
import { BackupState } from '@/data/userdata/BackupState';
import { collectBackup, takeBackup } from '@/data/userdata/exchange';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { random, setClock, setRandom } from '@/platform/clock';
import type { Database } from '@/platform/database';
import type { SyncReply } from '../../shared/records/backup';
import { mergeDevice } from '../backup/mergeDevice';
import type { PackedPart } from '../backup/parts';
import { flatten } from '../backup/sync';

// Several devices of one player that are offline now and then. They run the app's own code.

const DAY = 86_400_000;
const START = new Date(2031, 2, 10, 12).getTime();
const PLACES = ['france', 'germany', 'italy'];
const ACCOUNT = 'account';

const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];

/** The account, merged and stored by the service's own code. */
class Account {
  private stamp = 0;
  private profiles: string[] = [];
  private readonly parts = new Map<number, PackedPart>();

  sync(device: string): SyncReply {
    const { lastUpdate, missed } = BackupState.get(ACCOUNT);
    const uploads = flatten(JSON.parse(JSON.stringify(collectBackup())));
    const { reply, change } = mergeDevice(
      { stamp: this.stamp, began: this.stamp, profiles: this.profiles, parts: [...this.parts.values()] },
      { uploads, lastUpdate, device, missed: [...missed], deleted: [] },
    );
    if (change) {
      this.stamp = change.stamp;
      this.profiles = change.profiles;
      for (const part of change.parts) this.parts.set(part.part, part);
    }
    return reply;
  }
}

beforeAll(openWorld);
// The account's order of changes doesn't depend on the server's clock, which may stand still or go back.
beforeAll(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterAll(() => void vi.useRealTimers());

async function openDevice(): Promise<Database | null> {
  await openProgress();
  // The home view does this too.
  User.getCurrentUser();
  return databases.userdataRealm;
}

const state = () => ({
  places: UserdataLocation.getAll().items.map((record) => ({ ...record.toJSON(), lastSource: null })),
  categories: UserdataCategory.getAll().items.map((record) => ({ ...record.toJSON(), lastSource: null })),
  users: User.getAll().items.map((record) => ({ ...record.toJSON(), lastSource: null })),
});
const sorted = ({ places, categories, users }: ReturnType<typeof state>) =>
  [...places, ...categories, ...users].map((record) => JSON.stringify(record)).sort();

test('whatever the order in which they meet the backup, devices end up equal and no answer is lost', async () => {
  setRandom(11);
  AppSettings.setCurrentUserID('me');
  for (let course = 0; course < 1000; course++) {
    const account = new Account();
    const devices = [await openDevice(), await openDevice(), ...(course % 2 ? [await openDevice()] : [])];
    /** Replies that haven't arrived yet, by device. */
    const travelling = new Map<number, SyncReply>();
    const answers = new Map<string, number>();
    const days = new Set<number>();
    let day = 0;

    for (let step = 0; step < 25; step++) {
      const at = Math.floor(random() * devices.length);
      databases.userdataRealm = devices[at];
      setClock(START + day * DAY + step * 1000);
      const what = random();
      if (what < 0.45) {
        const place = pick(PLACES);
        answer(place, pick([ResultStatus.RIGHT, ResultStatus.WRONG]), { gameMode: GameMode.LEARN });
        answers.set(place, (answers.get(place) ?? 0) + 1);
      } else if (what < 0.55) {
        User.recordDay();
        User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
        days.add(day);
      } else if (what < 0.62 && day < 5) day++;
      else if (what < 0.8) {
        // When the device asks again, the earlier reply never arrives.
        travelling.set(at, account.sync(String(at)));
      } else {
        const reply = travelling.get(at);
        if (reply && random() < 0.7) await takeBackup(ACCOUNT, reply);
        travelling.delete(at);
      }
    }

    for (let round = 0; round < 3; round++)
      for (const [at, device] of devices.entries()) {
        databases.userdataRealm = device;
        await takeBackup(ACCOUNT, account.sync(String(at)));
      }
    const [first, ...others] = devices.map((device) => {
      databases.userdataRealm = device;
      return state();
    });
    for (const other of others) expect(sorted(other), `course ${course}`).toEqual(sorted(first));
    for (const record of UserdataLocation.getAll())
      expect(record.combinedRepetitions, `course ${course}, ${record.locationId}`).toBe(
        answers.get(record.locationId ?? '') ?? 0,
      );
    const last = Math.max(...days);
    let streak = 0;
    while (days.has(last - streak)) streak++;
    if (days.size > 0) expect(User.getById('me')?.currentEngagementStreak, `course ${course}`).toBe(streak);
    // The device has nothing left to upload.
    expect(collectBackup()).toEqual({});
  }
});

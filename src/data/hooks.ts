/** A notification that says how many reviews are due. `time` is in ms since 1970. */
export interface Reminder {
  id: string;
  title: string;
  message: string;
  time: number;
}

/** What the services do when the players' data change. This room can't import them, so they register here. */
interface DataHooks {
  /** Called when other reviews are due than before, so that the reminders have to change. */
  remindersChanged(): void;
  /** Remembers that a shield saved a streak of so many days, for the next celebration. */
  queueShieldSave(streak: number): void;
  showPendingCelebrations(): void;
  /** Starts a backup; callers don't wait for it. */
  syncBackup(): void;
  /** Another profile became the current one, or the current one changed. */
  profileChanged(): void;
  /** Another window took the players' data over: this one no longer saves anything. */
  userdataTakenOver(): void;
}

/** These do nothing until the services register. */
export const dataHooks: DataHooks = {
  remindersChanged() {},
  queueShieldSave() {},
  showPendingCelebrations() {},
  syncBackup() {},
  profileChanged() {},
  userdataTakenOver() {},
};

/** Call it while the app loads, before the databases open. */
export function registerDataHooks(hooks: Partial<DataHooks>): void {
  Object.assign(dataHooks, hooks);
}

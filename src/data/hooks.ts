/** A notification that says at `date` how many reviews are due. */
export interface Reminder {
  id: string;
  title: string;
  message: string;
  date: Date;
}

/** What the services do when the players' data change. This room can't import them, so they register here. */
export interface DataHooks {
  /** Withdraws the reminders with these ids and schedules the others. One with a known id replaces the old one. */
  changeReminders(withdrawnIds: readonly string[], scheduled: readonly Reminder[]): void;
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
  changeReminders() {},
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

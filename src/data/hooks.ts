/** Tells the player at a time how many reviews are due. */
export interface Reminder {
  id: string;
  title: string;
  message: string;
  date: Date;
}

/** What upper rooms do when the players' data change. */
export interface DataHooks {
  /** Withdraws reminders by their ids and schedules others, in one go. One with a known id replaces the old one. */
  changeReminders(withdrawnIds: readonly string[], scheduled: readonly Reminder[]): void;
  /** Remembers that a shield saved a streak of so many days, to be celebrated next. */
  queueShieldSave(streak: number): void;
  showPendingCelebrations(): void;
  /** Starts a backup; nobody waits for it. */
  syncBackup(): void;
  /** Another profile is the current one, or something of it has changed. */
  profileChanged(): void;
  /** Another window took the data over: nothing is saved here any more. */
  userdataTakenOver(): void;
}

/** Does nothing until the services register. */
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

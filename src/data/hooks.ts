/** What upper rooms do when the players' data change. */
export interface DataHooks {
  /** Schedules a reminder; one that waits under the same id is replaced. */
  scheduleNotification(title: string, message: string, category: string, date: Date, id: string): void;
  removeNotificationWithUniqueId(id: string): void;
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
  scheduleNotification() {},
  removeNotificationWithUniqueId() {},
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

/** The daily challenge. It isn't built yet: there is no day's set of questions to load. */
export const DailyChallengeManager = {
  loadManifest: async () => {},
  restoreSession: async () => {},
  loadTodayHistory: async () => {},
  loadWeekHistory: async () => {},
  resetOnLogout: async () => {},
  ensureCurrentDay: () => {},
};

/** Nothing reminds of a challenge that can't be played. */
export const scheduleDailyChallengeReminder = () => {};

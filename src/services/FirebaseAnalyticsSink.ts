/** Sends what was counted in batches. It isn't built yet, like the counting itself. */
export const FirebaseAnalyticsSink = {
  init: async () => {},
  flush: async () => {},
};

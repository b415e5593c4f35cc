/** The names of all screens, with the parameters that each takes. */
export interface Routes {
  Preload: undefined;
  Dashboard: undefined;
  WelcomeName: undefined;
  Game: undefined;
  Results: undefined;
  GameOnline: undefined;
  Screenshots: undefined;
  Multiplayer: undefined;
  DailyChallenge: undefined;
  LandmarkImageChallenge: undefined;
  BorderHop: undefined;
  Reveal: undefined;
  MatchPoint: undefined;
  TheLink: undefined;
  DailyChallengeLeaderboard: undefined;
  Auth: { mode?: 'signup' | 'login'; context?: 'online' | 'daily' } | undefined;
  /** These names have no screen and open the dashboard. */
  ReleaseTest: undefined;
  MapTest: undefined;
}

export type RouteName = keyof Routes;

/** Every screen by the name that opens it, with what it may be told. */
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
  /** Names without a screen of their own: they open the dashboard. */
  ReleaseTest: undefined;
  MapTest: undefined;
}

export type RouteName = keyof Routes;

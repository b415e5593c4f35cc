import type { DailySubmitResult, DailyTap } from '@shared/records/daily';

export const GAME_VARIANT = { STANDARD: 'standard', ONLINE: 'online' } as const;

/** Counts of what players do. It isn't built yet: nothing is recorded or sent. */
export const AppAnalyticsManager = {
  initExperiments: async () => {},
  trackAppOpened: () => {},
  trackGameStart: (_category: string | null, _settings: object) => {},
  trackGameRoundPlayed: (_round: {
    gameVariant: string;
    gameMode: string | null;
    gameRoundType: string | null;
    durationSec: number | null;
  }) => {},
  trackOnlineGameStarted: (
    _category: string | null,
    _settings: object,
    _mapSettings: object,
    _type: string,
  ) => {},
  trackOnlineGameClosed: (
    _category: string,
    _settings: object,
    _mapSettings: object,
    _numLocations: number,
    _type: string,
  ) => {},
  trackFirstLocationCompleted: (_category: string | null) => {},
  trackFirstCategoryFinished: (_title: string) => {},
  trackLevelCompleted: (_title: string, _level: number, _numLevels: number, _accuracy: number) => {},
  trackRepetitionSessionStarted: (_due: number, _categories: number, _source?: string) => {},
  trackRepetitionSessionCompleted: (_answered: number, _seconds: number, _streakDays: number) => {},
  trackRepetitionPromptShown: (_surface: string, _categoryId: string, _rounds: number) => {},
  trackRepetitionPromptResponse: (_surface: string, _categoryId: string, _response: 'yes' | 'no') => {},
  trackDailyCompleted: (
    _result: Partial<DailySubmitResult> | null,
    _taps: readonly DailyTap[],
    _isEarlier: boolean,
  ) => {},
  trackDailySubmitFailed: (_error: string, _date: string) => {},
  trackDailyResultShared: (_score: number, _rank: number | null) => {},
  trackDailyOpened: (_source: string, _cardState: string | null) => {},
};

import type { OnlineGame } from '@shared/records/online';

/** What a row of the round's ranking shows. */
export const ScoreDisplayModes = { SCORE: 'score', DISTANCE: 'distance' } as const;
export type ScoreDisplayModes = (typeof ScoreDisplayModes)[keyof typeof ScoreDisplayModes];

/** One of the player's games. */
export interface OnlineGameItem {
  /** The game's code. */
  gameId: string;
  game: OnlineGame;
  /** The game waits for the player. */
  active: boolean;
  /** The player is its host. */
  isServer: boolean;
}

export interface RoundScore {
  score: number;
  /** Metres, over all answers. */
  distance: number;
}

/** A row of the round's ranking. */
export interface RoundHighscoreRow {
  userId: string;
  username: string;
  roundScore: number;
  /** Metres. */
  roundDistance: number;
  totalScore: number;
  /** The same in all rows. */
  displayMode: ScoreDisplayModes;
  /** The player's own row. */
  self: boolean;
  /** Equal results share a rank, and leave no gap behind them. */
  rank: number;
  /** The row above has the same rank. */
  duplicateRank: boolean;
}

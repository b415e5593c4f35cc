import type { OnlineGame } from '@shared/records/online';

/** What the ranking of a round shows. */
export const ScoreDisplayModes = { SCORE: 'score', DISTANCE: 'distance' } as const;
export type ScoreDisplayModes = (typeof ScoreDisplayModes)[keyof typeof ScoreDisplayModes];

/** One of the player's games. */
export interface OnlineGameItem {
  /** The game's code. */
  gameId: string;
  game: OnlineGame;
  /** Whether the game needs the player. */
  active: boolean;
  /** Whether the player is the host. */
  isServer: boolean;
}

export interface RoundScore {
  score: number;
  /** Metres, summed over all answers. */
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
  /** The same for all rows. */
  displayMode: ScoreDisplayModes;
  /** Whether this is the player's row. */
  self: boolean;
  /** Equal results have the same rank, and the next rank follows without a gap. */
  rank: number;
  /** Whether the row above has the same rank. */
  duplicateRank: boolean;
}

/**
 * The records of games with friends, which apps and server exchange. The values of the enumerations are stored, so they
 * must never change. Apps of different versions read each other's records, so fields may be missing.
 */

import type { Timestamp } from '../rules/changes';
import type { CollectionPath, DocumentPath } from './common';

/** Apps with different numbers can't play live games together. */
export const ONLINE_GAME_VERSION = 12;

/** In a live game all play at the same time; in rounds each player does when it suits them. */
export const OnlineGameTypes = { LIVE: 'live', ROUNDS: 'rounds' } as const;
export type OnlineGameTypes = (typeof OnlineGameTypes)[keyof typeof OnlineGameTypes];

/** Whether a round of the game is running. */
export const RoundStates = { IDLE: 'idle', ACTIVE: 'active' } as const;
export type RoundStates = (typeof RoundStates)[keyof typeof RoundStates];

/** `SERVER` is the host, whose device runs live rounds. */
export const UserRoles = { SERVER: 'server', USER: 'user' } as const;
export type UserRoles = (typeof UserRoles)[keyof typeof UserRoles];

/** The document "OnlineGames/CODE". */
export interface OnlineGame {
  serverUserId: string;
  type: OnlineGameTypes;
  version: number;
  created?: Timestamp | null;
  updated?: Timestamp | null;
  /** The category of the next round. */
  currentCategoryId: string;
  currentRoundState: RoundStates;
  numRounds: number;
  numUsers: number;
  users?: Record<string, OnlineGameUser>;
}

/** A player of a game. */
export interface OnlineGameUser {
  userId: string;
  role: UserRoles;
  created?: Timestamp | null;
  lastActive?: Timestamp | null;
  username: string;
  displayName: string;
  totalScore: number;
  totalRoundsPlayed: number;
  currentRoundStarted: boolean;
  currentRoundFinished: boolean;
  currentRoundScore: number;
  /** Metres. */
  currentRoundDistance: number;
  lastRoundScore: number;
}

/** The documents "OnlineGames/CODE/Rounds/current" and ".../last". */
export interface OnlineRound {
  creatorUserId: string;
  version?: number;
  created?: Timestamp | null;
  categoryId: string;
  /** The questions by their numbers as text, from "1" on. */
  gameTasks: Record<string, OnlineGameTask>;
  /** In live games the phase that all devices show. */
  gameState: 'idle' | 'active' | 'round_results' | 'final_results';
  /** In live games the question that all devices show. */
  currentGameTaskId: string | null;
  gameSettings: OnlineGameSettings;
  scoreMode: ScoreMode;
  /** The style of the host's map. Only the app knows its fields. */
  mapSettings?: Readonly<Record<string, unknown>> | null;
  mapTheme?: Readonly<Record<string, unknown>> | null;
}

/** With `distance` the nearest answer gets the point, with `options` every right one. */
type ScoreMode = 'distance' | 'options';

/** A question of a round. */
export interface OnlineGameTask {
  index: number;
  locationId: string;
  /** The places to choose from, or null when the answer is a tap on the map. */
  optionLocationIds: string[] | null;
  /** 0 not asked yet, 1 open, 2 finished */
  state: 0 | 1 | 2;
  answers?: Record<string, OnlineAnswer> | null;
}

export interface OnlineAnswer {
  /** Missing when the time ran out. */
  userId?: string;
  confirmed: boolean;
  coordinate: { latitude: number; longitude: number };
  /** Missing when the tap hit no place. */
  locationId?: string | null;
  resultStatus: 'no_result' | 'right' | 'wrong' | 'close' | 'distance' | 'timer_ended';
  /** Metres. */
  distance: number;
  /** 1 when the answer got the point. */
  score: number;
}

/** The host's settings when the round began. */
export interface OnlineGameSettings {
  showPins: boolean;
  /** 0 on the map, 1 with four options */
  gameType: 0 | 1;
  countryMode: 'COUNTRY' | 'CAPITAL' | 'FLAG' | 'HYBRID';
  /** Seconds for each question; 0 means no limit. */
  gameTimer: number;
  showCountryForCapitals: boolean;
}

/** The answers of a running live round, by question and player. */
export type LiveAnswers = Record<string, Record<string, OnlineAnswer>>;

/** The document "games/v12/CODE": the clock and the answers of a live game. */
export interface LiveGameNode {
  serverUserId: string;
  updated?: Timestamp | null;
  answers?: LiveAnswers;
  /** Seconds left for the open question. */
  currentTimer?: number;
}

export const onlineGames: CollectionPath<OnlineGame> = 'OnlineGames';
export const onlineGamePath = (code: string): DocumentPath<OnlineGame> => `OnlineGames/${code}`;
export const onlineRoundPath = (code: string, round: 'current' | 'last'): DocumentPath<OnlineRound> =>
  `OnlineGames/${code}/Rounds/${round}`;
export const liveGamePath = (code: string): DocumentPath<LiveGameNode> =>
  `games/v${ONLINE_GAME_VERSION}/${code}`;

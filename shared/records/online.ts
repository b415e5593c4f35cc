/**
 * The records of games with friends, as apps and server exchange them. Values of the enumerations are stored in them,
 * so they never change. What one app writes another one reads: fields may be missing in records of older apps.
 */

import type { Timestamp } from '../rules/changes';
import type { CollectionPath, DocumentPath } from './common';

/** Apps that write another version can't play live games together. */
export const ONLINE_GAME_VERSION = 12;

/** Who plays when: all at once, or each in their own time. */
export const OnlineGameTypes = { LIVE: 'live', ROUNDS: 'rounds' } as const;
export type OnlineGameTypes = (typeof OnlineGameTypes)[keyof typeof OnlineGameTypes];

/** Whether a round of the game is running. */
export const RoundStates = { IDLE: 'idle', ACTIVE: 'active' } as const;
export type RoundStates = (typeof RoundStates)[keyof typeof RoundStates];

/** `SERVER` is the host, whose device runs live rounds. */
export const UserRoles = { SERVER: 'server', USER: 'user' } as const;
export type UserRoles = (typeof UserRoles)[keyof typeof UserRoles];

/** "OnlineGames/CODE" */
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

/** "OnlineGames/CODE/Rounds/current" and ".../last" */
export interface OnlineRound {
  creatorUserId: string;
  version?: number;
  created?: Timestamp | null;
  categoryId: string;
  /** By their index as text, from "1" without a gap. */
  gameTasks: Record<string, OnlineGameTask>;
  /** Live games: the phase that all devices follow. */
  gameState: 'idle' | 'active' | 'round_results' | 'final_results';
  /** Live games: the question that all devices show. */
  currentGameTaskId: string | null;
  gameSettings: OnlineGameSettings;
  scoreMode: ScoreMode;
  /** How the host's map looks; the app alone knows what is in there. */
  mapSettings?: Readonly<Record<string, unknown>> | null;
  mapTheme?: Readonly<Record<string, unknown>> | null;
}

/** `distance`: the nearest answer earns the point; `options`: each right one does. */
type ScoreMode = 'distance' | 'options';

/** A question of a round. */
export interface OnlineGameTask {
  index: number;
  locationId: string;
  /** What can be chosen, the asked place among it; null where the map itself is asked. */
  optionLocationIds: string[] | null;
  /** 0 to come, 1 running, 2 over */
  state: 0 | 1 | 2;
  answers?: Record<string, OnlineAnswer> | null;
}

export interface OnlineAnswer {
  /** Missing where the time ran out. */
  userId?: string;
  confirmed: boolean;
  coordinate: { latitude: number; longitude: number };
  /** Missing for a tap that names no place. */
  locationId?: string | null;
  resultStatus: 'no_result' | 'right' | 'wrong' | 'close' | 'distance' | 'timer_ended';
  /** Metres. */
  distance: number;
  /** 1 for an answer that earned the point. */
  score: number;
}

/** The host's settings, as they were when the round began. */
export interface OnlineGameSettings {
  showPins: boolean;
  /** 0 on the map, 1 by a choice of four */
  gameType: 0 | 1;
  countryMode: 'COUNTRY' | 'CAPITAL' | 'FLAG' | 'HYBRID';
  /** Seconds for a question; 0 for no limit. */
  gameTimer: number;
  showCountryForCapitals: boolean;
}

/** What is given while a live round runs, by question and player. */
export type LiveAnswers = Record<string, Record<string, OnlineAnswer>>;

/** "games/v12/CODE": the clock and the answers of a live game. */
export interface LiveGameNode {
  serverUserId: string;
  updated?: Timestamp | null;
  answers?: LiveAnswers;
  /** Seconds left for the running question. */
  currentTimer?: number;
}

export const onlineGames: CollectionPath<OnlineGame> = 'OnlineGames';
export const onlineGamePath = (code: string): DocumentPath<OnlineGame> => `OnlineGames/${code}`;
export const onlineRoundPath = (code: string, round: 'current' | 'last'): DocumentPath<OnlineRound> =>
  `OnlineGames/${code}/Rounds/${round}`;
export const liveGamePath = (code: string): DocumentPath<LiveGameNode> =>
  `games/v${ONLINE_GAME_VERSION}/${code}`;

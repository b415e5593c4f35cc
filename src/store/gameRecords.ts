import type {
  CountryModes,
  GameMode,
  GameRoundType,
  GameTaskState,
  GameType,
  ResultStatus,
} from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';

/** One player's answer to a question. */
export interface GameAnswer {
  userId: string;
  /** Where the player answered. Once confirmed it is the point that was graded. */
  coordinate: Coordinate;
  /** The place that was tapped or chosen; missing when the tap hit none. */
  locationId?: string;
  confirmed: boolean;
  /** The answer will be confirmed automatically in a moment. */
  isConfirming: boolean;
  resultStatus: ResultStatus;
  /** Metres; missing until the answer is confirmed. */
  distance?: number;
}

/** One question of a round. */
export interface GameTask {
  uuid: string;
  index: number;
  locationId: string;
  categoryId: string;
  /** Null until the question starts. */
  optionLocationIds: string[] | null;
  gameType: GameType;
  showPins: boolean;
  state: GameTaskState;
  answers: Record<string, GameAnswer>;
  /** Milliseconds since 1970; 0 in rounds on one device. */
  timestampAnswered: number;
  /** In a review round the missed question, which will be asked again. */
  missed?: GameTask;
}

export interface GamePlayer {
  uuid: string;
  username: string;
  /** Metres over all finished questions. */
  totalDistance: number;
  totalResults: number;
  /** 1 is the best. Only sorted lists have it. */
  rank?: number;
}

export interface GameRoundSettings {
  gameMode: GameMode;
  gameRoundType: GameRoundType;
  showPins: boolean;
  gameType: GameType;
  /** Missing in a review round, whose questions belong to several categories. */
  categoryId?: string;
  countryMode: CountryModes;
  /** Shows the category's stored average next to the round's. */
  showTotalScore?: boolean;
}

/** The questions of one category in a review round. */
export interface RepetitionGroup {
  categoryId: string;
  taskUuids: string[];
}

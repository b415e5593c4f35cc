import type { CountryModes, ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

/** A player's answer to a question. */
export interface RoundAnswer {
  userId: string;
  username: string;
  resultStatus: ResultStatus;
  coordinate: Coordinate;
  /** Missing if a tap hit no place. */
  locationId?: string | null;
  /** Metres. */
  distance?: number | null;
  /** Only in games with friends: 1 for the player who got the point. */
  score?: number;
  confirmed: boolean;
  /** The answer will confirm itself in a moment. */
  isConfirming?: boolean;
}

/**
 * The state of a round in a form that all kinds of rounds share. Map, cards and buttons are drawn from it alone; each
 * feature builds it from its own state.
 */
export interface Round {
  /** Null between questions, and when the round is over. */
  phase: 'asking' | 'result' | 'revealed' | null;
  /** Changes with each question, and with each player who is asked it. */
  turn: string;
  category: QVStaticCategory | null;
  /** The place that is asked for. */
  target: QVStaticLocation | null;
  /** All places that could be asked at this level; null for the whole category. */
  places: readonly QVStaticLocation[] | null;
  /** The place is marked on the map and has to be named. */
  isChoice: boolean;
  /** The places to choose from, on the card or as pins on the map; null if the answer is any place on the map. */
  options: readonly QVStaticLocation[] | null;
  /** The answer of the player at this screen. Null also when several players look at the result together. */
  answer: RoundAnswer | null;
  /** The answers of all players, as far as they may be shown. */
  answers: readonly RoundAnswer[];
  /** Results name the players. */
  hasPlayers: boolean;
  /** Lines connect the place with the answers that missed it. */
  hasLines: boolean;
  /** The area of an answer is highlighted before it is confirmed. */
  lightsAnswer: boolean;
  /** Results name places around the one that was asked for. */
  showsNearby: boolean;
  /** What is shown of a country: its name, flag or capital. */
  countryMode: CountryModes;
  /** The question names the country of a capital. */
  showsCountry: boolean;
  /** The player decides when the next question comes. */
  canGoOn: boolean;
  /** The answer is being sent to the server. */
  isSending: boolean;
  /** The number of rows in the score column. */
  scoreRows: number;
}

/** The player's actions in a round. Each does nothing when it isn't possible. */
export interface RoundActions {
  /** Without a location it is a tap that hit no place. */
  answer(coordinate: Coordinate, location?: QVStaticLocation | null): void;
  confirm(): void;
  goOn(): void;
}

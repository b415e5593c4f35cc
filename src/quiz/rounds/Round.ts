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
  /** Missing for a bare tap that names no place. */
  locationId?: string | null;
  /** Metres. */
  distance?: number | null;
  /** Games with friends: 1 for whoever got the point. */
  score?: number;
  confirmed: boolean;
  /** It confirms itself in a moment. */
  isConfirming?: boolean;
}

/**
 * What a round is about at a moment. Map, cards and buttons follow from it, for all rounds that ask one question after the
 * other: each feature makes this record out of its state.
 */
export interface Round {
  /** Null between questions, and when the round is over. */
  phase: 'asking' | 'result' | 'revealed' | null;
  /** Another text is another question, or another player's turn with it. */
  turn: string;
  category: QVStaticCategory | null;
  /** The place that is asked for. */
  target: QVStaticLocation | null;
  /** The places among which the question is asked; null for all of the category. */
  places: readonly QVStaticLocation[] | null;
  /** The place is shown and has to be named. */
  isChoice: boolean;
  /** What can be chosen, on the card or as pins on the map; null where the bare map is asked. */
  options: readonly QVStaticLocation[] | null;
  /** That of the player who looks at the screen; null also where several look at the result. */
  answer: RoundAnswer | null;
  /** Everybody's, as far as they may be seen. */
  answers: readonly RoundAnswer[];
  /** Results name the players. */
  hasPlayers: boolean;
  /** Lines join the place to the answers that missed it. */
  hasLines: boolean;
  /** The area of an answer lights up before it is confirmed. */
  lightsAnswer: boolean;
  /** Results name places around the one that was asked for. */
  showsNearby: boolean;
  /** By which of its traits a country is asked for. */
  countryMode: CountryModes;
  /** The question names the country of a capital. */
  showsCountry: boolean;
  /** The player decides when the next question comes. */
  canGoOn: boolean;
  /** The answer is still on its way. */
  isSending: boolean;
  /** Rows of the score column. */
  scoreRows: number;
}

/** What a player can do in a round. Each is refused when it isn't due. */
export interface RoundActions {
  /** Without a location it is a bare tap. */
  answer(coordinate: Coordinate, location?: QVStaticLocation | null): void;
  confirm(): void;
  goOn(): void;
}

import type { Coordinate } from '@/core/CoordinateBounds';
import type { GameStates } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { GameRoundSettings } from '@/store/gameRecords';
import type { Dispatch, GetState } from '@/store/store';

/** What a round does differently from the stored game settings. */
export type CustomSettings = Partial<GameRoundSettings>;

/** The owner of the round on this device: builds it, moves it from question to question and ends it. */
export const GameManager = {
  initialize(_getState: GetState, _dispatch: Dispatch): void {},

  // Starting

  /** The game screen starts the round as soon as it is in front. */
  startGameWithCategory(_category: QVStaticCategory, _customSettings?: CustomSettings): void {
    NavigationManager.navigate('Game');
  },
  /** A round of all due reviews. */
  startGameWithRepetitionMode(_source = 'banner'): void {
    NavigationManager.navigate('Game');
  },
  /** From the card of a finished level: a learn round on the category that the button names. */
  startNextCategory(_category: QVStaticCategory): void {},
  hasPendingInit: (): boolean => false,
  startGame(): void {},
  initializeGame: (_category: QVStaticCategory | null, _customSettings?: CustomSettings): boolean => false,
  getSettings: (): GameRoundSettings | null => null,
  getCategory: (): QVStaticCategory | null => null,

  // Answering

  setAnswer(_coordinate: Coordinate, _location?: QVStaticLocation | null): void {},
  confirmAnswer(): void {},
  revealAnswer(): void {},
  /** On to the next question. */
  closeGameTask(): void {},

  // Between two categories of a review round

  continueAfterBetweenCategory(): void {},
  skipCurrentRepetitionGroup(): void {},
  muteCurrentRepetitionGroup(): void {},

  // Ending

  /** The close button of a round. */
  endGame(): void {},
  /** The close button of the results. */
  closeGame(): void {
    NavigationManager.navigate('Dashboard');
  },
  /** The back key on the game screen and on the results; always takes the press. */
  handleBack: (): boolean => true,

  changeGameState: (_target: GameStates, _force = false): boolean => false,
};

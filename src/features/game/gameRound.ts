import { GameMode, GameStates, GameType } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import type { Round } from '@/quiz/rounds/Round';
import { createListSelector } from '@/store/createListSelector';
import type { RootState } from '@/store/store';
import { gameSelectors } from './gameSelectors';

const PHASES: Partial<Record<GameStates, Round['phase']>> = {
  [GameStates.ACTIVE]: 'asking',
  [GameStates.ROUND_RESULTS]: 'result',
  [GameStates.REVEALED]: 'revealed',
};

/** The rows of the score column above those of the players: the number of questions, and the tabs. */
const SCORE_HEAD = 3;

const getAnswers = createListSelector(
  [(state: RootState) => gameSelectors.getCurrentGameTask(state)?.answers, gameSelectors.getGamePlayers],
  (answers = {}, players) =>
    Object.values(answers).map((answer) => ({
      ...answer,
      username: players[answer.userId]?.username ?? '',
    })),
);

/** When learning, only the places of the level can be asked; in other rounds all places of the category. */
const getPlaces = createListSelector(
  [
    gameSelectors.getCurrentCategory,
    gameSelectors.getCurrentLocation,
    ({ game }: RootState) => game.settings?.gameMode === GameMode.LEARN,
  ],
  (category, target, isLearning) => (isLearning && target && category?.getLevelWith(target)) || null,
);

/** The round on this device, in the form that map, cards and buttons share. */
export const getGameRound = createListSelector(
  [
    ({ game }: RootState) => game,
    gameSelectors.getCurrentCategory,
    gameSelectors.getCurrentLocation,
    gameSelectors.getCurrentGameType,
    gameSelectors.getLocationOptions,
    getAnswers,
    getPlaces,
    gameSelectors.isShared,
  ],
  (game, category, target, gameType, options, answers, places, isShared): Round => {
    const { currentGameTaskId, currentPlayerId, players } = game;
    const phase = PHASES[game.gameState] ?? null;
    return {
      phase,
      turn: `${currentGameTaskId} ${currentPlayerId}`,
      category,
      target,
      places,
      isChoice: gameType === GameType.OPTIONS,
      options,
      answer:
        isShared && phase !== 'asking'
          ? null
          : (answers.find(({ userId }) => userId === currentPlayerId) ?? null),
      answers,
      hasPlayers: isShared,
      hasLines: !isShared,
      lightsAnswer: MapSettings.getHighlightSelection(),
      showsNearby: MapSettings.getShowNearbyLocations(),
      countryMode: GameSettings.getCountryMode(),
      showsCountry: GameSettings.getShowCountryForCapitals(),
      canGoOn: true,
      isSending: false,
      scoreRows: isShared ? Object.keys(players).length + SCORE_HEAD : 0,
    };
  },
);

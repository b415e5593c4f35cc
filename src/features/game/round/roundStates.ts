import { GameStates } from '@/core/enumerations';

const { INITIALIZED, START_GAME, ACTIVE, END_GAME_TASK, REVEALED, ROUND_RESULTS } = GameStates;
const { IDLE, NEXT_PLAYER, NEXT_LOCATION, ENDED, FINAL_RESULTS, CLOSED } = GameStates;

/** For each state, those from which it may be entered. */
const ENTERED_FROM: Record<GameStates, readonly GameStates[]> = {
  [IDLE]: [],
  [INITIALIZED]: [],
  [START_GAME]: [INITIALIZED],
  [ACTIVE]: [START_GAME, ROUND_RESULTS, REVEALED, END_GAME_TASK],
  [NEXT_PLAYER]: [ACTIVE],
  [END_GAME_TASK]: [ACTIVE],
  [REVEALED]: [ACTIVE],
  [ROUND_RESULTS]: [END_GAME_TASK],
  [NEXT_LOCATION]: [],
  [ENDED]: [
    IDLE,
    INITIALIZED,
    START_GAME,
    ACTIVE,
    NEXT_PLAYER,
    END_GAME_TASK,
    REVEALED,
    ROUND_RESULTS,
    NEXT_LOCATION,
  ],
  [FINAL_RESULTS]: [ENDED],
  [CLOSED]: [ENDED, FINAL_RESULTS],
};

export const canChangeState = (from: GameStates, to: GameStates) => ENTERED_FROM[to].includes(from);

/** Whether the question is answered or revealed, so that the next one may come. */
export const isBetweenTasks = (state: GameStates) =>
  state === ROUND_RESULTS || state === REVEALED || state === END_GAME_TASK;

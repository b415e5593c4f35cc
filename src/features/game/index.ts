export { GameManager } from './GameManager';
export { type AnswerResult, GameUtils } from './GameUtils';
export { gameSelectors } from './gameSelectors';
export type { CustomSettings } from './round/pendingStart';

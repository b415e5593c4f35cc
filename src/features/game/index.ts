export { type CustomSettings, GameManager } from './GameManager';
export { type AnswerResult, GameUtils } from './GameUtils';
export { gameSelectors } from './gameSelectors';

export { GameManager } from './GameManager';
export { gameSelectors } from './gameSelectors';
export { getNextCategory, rememberCategory } from './overlays/nextCategory';
export type { PosedRound, ScreenshotOverrides } from './posedRound';
export { AverageDistanceBox } from './score/AverageDistanceBox';
export { LearnProgressLabel } from './score/LearnProgressLabel';

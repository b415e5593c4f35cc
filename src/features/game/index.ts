export { GameManager } from './GameManager';
export { gameSelectors } from './gameSelectors';
export { getNextCategory, rememberCategory } from './overlays/nextCategory';
export { AverageDistanceBox } from './score/AverageDistanceBox';
export { LearnProgressLabel } from './score/LearnProgressLabel';
export type { PosedRound, ScreenshotOverrides } from './score/posedProgress';

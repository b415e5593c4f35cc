export { DailyChallengeManager } from './DailyChallengeManager';

export { DailyChallengeManager, scheduleDailyChallengeReminder } from './DailyChallengeManager';

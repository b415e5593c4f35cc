export { DailyChallengeManager } from './DailyChallengeManager';
export { cancelDailyChallengeReminder, scheduleDailyChallengeReminder } from './reminder';

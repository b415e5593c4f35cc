export { DailyChallengeManager } from './DailyChallengeManager';
export { switchDailyChallengeReminder } from './reminder';

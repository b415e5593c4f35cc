// All selectors in one place, for tests and other tools. The app itself imports them from their modules.
export { dashboardSelectors } from '@/data/dashboardSelectors';
export { gameSelectors } from '@/features/game';
export { appSelectors } from '@/store/selectors/appSelectors';
export { authSelectors } from '@/store/selectors/authSelectors';
export { dailyChallengeSelectors } from '@/store/selectors/dailyChallengeSelectors';
export { settingsSelectors } from '@/store/selectors/settingsSelectors';
export { userSelectors } from '@/store/selectors/userSelectors';

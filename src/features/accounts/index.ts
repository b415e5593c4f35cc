export { UserSwitcherBottomSheet } from './sheet/UserSwitcherBottomSheet';

export { CategoriesDashboard } from './CategoriesDashboard';
export { DashboardFrame, type ScreenshotConfig } from './DashboardFrame';
export { DashboardMapView } from './map/DashboardMapView';
export { PreparedMap } from './map/PreparedMap';
export { SettingsPills } from './pills/SettingsPills';
export { BigButton } from './StartButton';
export { BottomSheetModalStartGame } from './startGame/BottomSheetModalStartGame';
export { useLowWindow } from './useLowWindow';
export { useOpenParts } from './useOpenParts';

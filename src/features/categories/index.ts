export { CategoriesDashboard } from './CategoriesDashboard';
export { DashboardFrame, type ScreenshotConfig } from './DashboardFrame';
export { DashboardMapView } from './map/DashboardMapView';
export { ReadyMap } from './map/ReadyMap';
export { SettingsPills } from './pills/SettingsPills';
export { BigButton } from './StartButton';
export { BottomSheetModalStartGame } from './startGame/BottomSheetModalStartGame';
export { useLowWindow } from './useLowWindow';
export { useOpenParts } from './useOpenParts';

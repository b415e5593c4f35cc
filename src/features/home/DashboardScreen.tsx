import { AppSettings } from '@/core/AppSettings';
import { DashboardModes, GameMode } from '@/core/enumerations';
import { CategoriesDashboard } from '@/features/dashboard';
import { Button } from '@/kit/Button';
import { localizedString } from '@/localisation/localizedString';
import { useAppSelector } from '@/store/hooks';
import { settingsSelectors } from '@/store/selectors/settingsSelectors';

/** Two ways to play, and the categories to play. */
export function DashboardScreen() {
  const mode = useAppSelector(settingsSelectors.getDashboardMode);
  const open = (gameMode: GameMode) => AppSettings.setDashboardMode(DashboardModes.CATEGORIES, gameMode);
  if (mode === DashboardModes.CATEGORIES) {
    return <CategoriesDashboard onPressHome={() => AppSettings.setDashboardMode(DashboardModes.HOME)} />;
  }
  return (
    <div style={{ padding: 20, display: 'grid', gap: 10 }}>
      <Button title={localizedString('tab_learn')} onPress={() => open(GameMode.LEARN)} />
      <Button title={localizedString('tab_play')} onPress={() => open(GameMode.PLAY)} />
    </div>
  );
}

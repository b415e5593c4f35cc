import { AppSettings } from '@/core/AppSettings';
import { NavigationManager } from '@/core/NavigationManager';
import { Button } from '@/kit/Button';

export function WelcomeNameScreen() {
  const start = () => {
    AppSettings.setFirstGameShown();
    NavigationManager.navigate('Dashboard');
  };
  return <Button title="Start" onPress={start} />;
}

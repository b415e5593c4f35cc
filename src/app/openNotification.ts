import { NavigationManager } from '@/core/NavigationManager';
import { GameManager } from '@/features/game';
import { NotificationTypes } from '@/services/NotificationsManager';

/** Opens what a tapped notification is about. If it has opened the app, this waits for the first screen. */
export async function openNotification(type: string, gameId: string | null): Promise<void> {
  await firstScreen();
  if (type === NotificationTypes.REPETITION) GameManager.startGameWithRepetitionMode();
  if (type === NotificationTypes.DAILY_CHALLENGE)
    (await import('@/features/daily')).DailyChallengeManager.openFromNotification();
  if (type === NotificationTypes.ONLINE_GAME && gameId)
    await (await import('@/features/online')).OnlineManager.openGameFromNotice(gameId);
}

const hasFirstScreen = () =>
  (NavigationManager.navigationRef.getCurrentRoute()?.name ?? 'Preload') !== 'Preload';

function firstScreen(): Promise<void> {
  if (hasFirstScreen()) return Promise.resolve();
  return new Promise((resolve) => {
    const stop = NavigationManager.navigationRef.addListener('state', () => {
      if (!hasFirstScreen()) return;
      stop();
      resolve();
    });
  });
}

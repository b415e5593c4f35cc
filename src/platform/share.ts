import { Logger } from './logger';

/** Whether the device has a sheet from which players send things to others. Some browsers have none. */
export const canShare = () => typeof navigator !== 'undefined' && typeof navigator.share === 'function';

/** Opens that sheet. Closing it again is no failure. */
export async function shareLink(url: string, message: string): Promise<void> {
  try {
    await navigator.share({ url, text: message });
    Logger.log('[UI] shared', url);
  } catch (error) {
    Logger.log('[UI] not shared', error);
  }
}

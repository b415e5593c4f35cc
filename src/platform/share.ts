import { Logger } from './logger';

/** Whether the device has a sheet from which players send things to others. Some browsers have none. */
export const canShare = () => typeof navigator !== 'undefined' && typeof navigator.share === 'function';

async function open(content: ShareData): Promise<void> {
  try {
    await navigator.share(content);
    Logger.log('[UI] shared', content.url);
  } catch (error) {
    Logger.log('[UI] not shared', error);
  }
}

/** Opens that sheet. Closing it again is no failure. */
export const shareLink = (url: string, message: string) => open({ url, text: message });
export const shareMessage = (message: string) => open({ text: message });

/**
 * Sends a file with a message, or where the device sends no files the message alone. A browser without a sheet saves the
 * file. Closing the sheet again is no failure.
 */
export async function shareFile(file: File, message: string): Promise<void> {
  const whole = { files: [file], text: message };
  try {
    if (canShare()) await navigator.share(navigator.canShare?.(whole) ? whole : { text: message });
    else saveFile(file);
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return;
    throw error;
  }
}

/** Puts a file among the player's downloads. */
export function saveFile(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

import { Logger } from './logger';

/**
 * Opens the device's share sheet. Gives false when the device has none, or can't share this content. Closing the sheet
 * isn't an error.
 */
export async function openShareSheet(content: ShareData): Promise<boolean> {
  if (typeof navigator.share !== 'function' || navigator.canShare?.(content) === false) return false;
  try {
    await navigator.share(content);
    return true;
  } catch (error) {
    Logger.log('[UI] not shared', error);
    return error instanceof DOMException && error.name === 'AbortError';
  }
}

/** Saves a file in the player's downloads. */
export function saveFile(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

import { Logger } from './logger';

/**
 * Opens the sheet from which players send things to others. False where the device has none, or none for this; closing
 * it again is no failure.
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

/** Puts a file among the player's downloads. */
export function saveFile(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

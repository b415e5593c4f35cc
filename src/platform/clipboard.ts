import { Logger } from './logger';

/** Copies and pastes text. The browser may ask the player for permission, or refuse. */
export const clipboard = {
  /** Gives an empty text when there is none, or when the browser refuses. */
  read: async (): Promise<string> =>
    navigator.clipboard?.readText().catch((error) => {
      Logger.log('[UI] clipboard:read', error);
      return '';
    }) ?? '',
  /** Gives false when the browser refuses. */
  write: async (text: string): Promise<boolean> =>
    navigator.clipboard?.writeText(text).then(
      () => true,
      (error) => {
        Logger.log('[UI] clipboard:write', error);
        return false;
      },
    ) ?? false,
};

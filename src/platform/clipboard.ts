import { Logger } from './logger';

/** What players copy and paste. The browser may ask them first, or refuse. */
export const clipboard = {
  /** Empty when there is no text, or none to be had. */
  read: async (): Promise<string> =>
    navigator.clipboard?.readText().catch((error) => {
      Logger.log('[UI] clipboard:read', error);
      return '';
    }) ?? '',
  /** Whether the text is there. */
  write: async (text: string): Promise<boolean> =>
    navigator.clipboard?.writeText(text).then(
      () => true,
      (error) => {
        Logger.log('[UI] clipboard:write', error);
        return false;
      },
    ) ?? false,
};

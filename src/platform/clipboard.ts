import { Logger } from './logger';

/** Copies and pastes text. The browser may ask the player for permission, or refuse. Older ones let no page read. */
export const clipboard = {
  /** Gives an empty text when there is none, or when the browser refuses. */
  async read(): Promise<string> {
    try {
      return await navigator.clipboard.readText();
    } catch (error) {
      Logger.log('[UI] clipboard:read', error);
      return '';
    }
  },
  /** Gives false when the browser refuses. */
  async write(text: string): Promise<boolean> {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch (error) {
      Logger.log('[UI] clipboard:write', error);
      return false;
    }
  },
};

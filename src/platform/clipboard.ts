import { Logger } from './logger';

export const clipboard = {
  /** Copies a text. Gives false when the browser refuses. */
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

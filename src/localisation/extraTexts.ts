import { cloudTexts } from './texts/cloud';
import { gameTexts } from './texts/game';
import { homeTexts } from './texts/home';
import { onlineTexts } from './texts/online';
import { settingsTexts } from './texts/settings';
import { startTexts } from './texts/start';

/**
 * Texts that the five string tables lack, with a file for each feature in `texts/`. `localizedString` finds them like
 * any other. To add one, write a row there; the compiler asks for all five languages.
 */
export const extraTexts = {
  ...startTexts,
  ...homeTexts,
  ...gameTexts,
  ...settingsTexts,
  ...onlineTexts,
  ...cloudTexts,
};

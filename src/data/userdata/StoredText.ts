import type { ProgressTexts } from '@/platform/keyValueStore';
import { changeProgress, findInProgress } from '../databases';
import { StoredTextRecord } from './schemas';

/**
 * A setting that is progress, such as a best score, stored as safely as the answers. It may belong to a profile or to
 * the device.
 */
export class StoredText extends StoredTextRecord {}

export const storedTexts: ProgressTexts = {
  find: (name) => findInProgress(StoredText, name)?.text ?? null,
  save: (name, text) => {
    changeProgress((database) => {
      if (text === null) database.delete(database.find(StoredText, name));
      else database.create(StoredText, { name, text }, 'update');
    });
  },
};

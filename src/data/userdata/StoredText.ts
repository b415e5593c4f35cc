import type { ProgressTexts } from '@/platform/keyValueStore';
import { changeProgress, findInProgress } from '../databases';
import { StoredTextRecord } from './schemas';

/** A small text that is as safe as the answers, whoever on this device it belongs to. */
export class StoredText extends StoredTextRecord {}

export const storedTexts: ProgressTexts = {
  find: (name) => findInProgress(StoredText, name),
  save: (name, text, takenOver) => {
    changeProgress((database) => database.create(StoredText, { name, text, takenOver }, 'update'));
  },
};

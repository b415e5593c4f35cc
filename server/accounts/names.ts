import { Profanity } from '@2toad/profanity';
import { tidyName } from '../../shared/rules/names';
import { CallError } from '../errors';

/** Whole words only: people live in Scunthorpe and are called Hancock. */
const filter = new Profanity({ languages: ['en', 'de', 'fr', 'it', 'es'], wholeWord: true });
// People, places and weather.
filter.whitelist.addWords(['dick', 'fanny', 'mist', 'negro', 'willy', 'randy']);

/** Signs that can't be seen. */
const UNSEEN = /[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/gu;
/** A name for other players to see; empty and rude ones are refused. */
export function checkName(text: string): string {
  const name = tidyName(text);
  if (!name.replace(UNSEEN, '').trim()) throw new CallError('invalid-argument', 'online_error_no_username');
  if (filter.exists(name)) throw new CallError('invalid-argument', 'online_error_username_profanity');
  return name;
}

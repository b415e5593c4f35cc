import { Profanity } from '@2toad/profanity';
import { tidyName } from '../../shared/rules/names';
import { CallError } from '../errors';

/** Finds rude words only as whole words: people live in Scunthorpe and are called Hancock. */
const filter = new Profanity({ languages: ['en', 'de', 'fr', 'it', 'es'], wholeWord: true });
// These are also first names, places and the weather.
filter.whitelist.addWords(['dick', 'fanny', 'mist', 'negro', 'willy', 'randy']);

/** Checks a name that other players will see. Empty and rude names are refused. */
export function checkName(text: string): string {
  const name = tidyName(text);
  if (!name) throw new CallError('invalid-argument', 'online_error_no_username');
  if (filter.exists(name)) throw new CallError('invalid-argument', 'online_error_username_profanity');
  return name;
}

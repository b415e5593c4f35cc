import { translationDe } from '@/localisation/translationDe';
import { translationEn } from '@/localisation/translationEn';
import { translationEs } from '@/localisation/translationEs';
import { translationFr } from '@/localisation/translationFr';
import { translationIt } from '@/localisation/translationIt';

/** Names that the app gives by itself, in all its languages: the device may have spoken another one back then. */
const DEFAULT_USERNAMES: ReadonlySet<string> = new Set(
  [translationEn, translationDe, translationFr, translationIt, translationEs].flatMap((texts) => [
    texts.user_number.replace('{{number}}', '1'),
    texts['Default User'],
  ]),
);

/** Whether the player still has to choose a name. */
export function isDefaultUsername(name: string | null | undefined): boolean {
  return typeof name === 'string' && DEFAULT_USERNAMES.has(name.trim());
}

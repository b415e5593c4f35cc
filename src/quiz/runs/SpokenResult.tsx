import { useElapsed } from '@/kit/hooks/useElapsed';
import { Spoken } from '@/kit/Spoken';

/**
 * Screen readers announce changes, but not the first content of a new card. So the text follows the card after this
 * time, in ms.
 */
const AFTER_CARD = 500;

/** Reads out the result of a run, in the words of its card. */
export function SpokenResult({ lines }: { lines: readonly (string | undefined)[] }) {
  const isDue = useElapsed(AFTER_CARD);
  const text = lines.filter(Boolean).join('. ');
  // A line that is a sentence has its own full stop or exclamation mark.
  return <Spoken text={isDue ? text.replace(/([.!])\. /g, '$1 ') : null} />;
}

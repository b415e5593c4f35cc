import { useEffect, useState } from 'react';
import { Spoken } from '@/kit/Spoken';

/** Readers hear what changes, not what a new card brings along: the text waits so long for the card, in ms. */
const AFTER_CARD = 500;

/** Reads out how a run ended, as the card shows it. */
export function SpokenResult({ lines }: { lines: readonly (string | undefined)[] }) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), AFTER_CARD);
    return () => clearTimeout(timer);
  }, []);
  const text = lines.filter(Boolean).join('. ').replaceAll('!. ', '! ');
  return <Spoken text={isDue ? text : null} />;
}

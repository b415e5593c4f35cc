import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { arrayUtils } from '@/core/utils/arrayUtils';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { getVisibleClues } from './getVisibleClues';
import { RisingCard } from './RisingCard';
import { RunTimers } from './RunTimers';

const { COLORS, FONTSIZE } = StyleConstants;

/** How long each sample question is shown. */
export const TEASE_CYCLE_MS = 4000;
const FIRST_AFTER_MS = 450;
/** How long a sample question takes to slide away before the next one. */
const SLIDE_OUT_MS = 250;

interface Props {
  /** Gives the sample questions. Called again and again until there are some. */
  getPool: () => readonly TeaseClue[];
  /** Runs for each sample question that is shown. */
  onClue: (clue: TeaseClue) => void;
  iconFor: (clue: TeaseClue) => IconDefinition;
  testID: string;
}

/** Shows sample questions one after the other before a run, while the map highlights the countries that match. */
export function IdleTeaseCard({ getPool, onClue, iconFor, testID }: Props) {
  const [clue, setClue] = useState<TeaseClue | null>(null);
  const [isUp, setIsUp] = useState(false);
  const deck = useRef<readonly TeaseClue[]>([]);
  const draw = useEffectEvent(() => {
    const [next, ...rest] =
      deck.current.length > 0 ? deck.current : shuffleAnew(getVisibleClues(getPool()), clue);
    deck.current = rest;
    if (!next) return;
    setClue(next);
    setIsUp(true);
    onClue(next);
  });
  useEffect(() => {
    const timers = new RunTimers<'next'>();
    const show = () => {
      draw();
      timers.start('next', TEASE_CYCLE_MS, () => {
        setIsUp(false);
        timers.start('next', SLIDE_OUT_MS, show);
      });
    };
    timers.start('next', FIRST_AFTER_MS, show);
    return () => timers.clear();
  }, []);
  if (!clue) return null;
  return (
    <RisingCard color={COLORS.PRIMARY} isUp={isUp} testID={testID}>
      <Icon icon={iconFor(clue)} size={FONTSIZE.SUBTITLE} />
      <StyledTextNew bold center size="m" numberOfLines={2}>
        {clue.label}
      </StyledTextNew>
    </RisingCard>
  );
}

/** Shuffles the sample questions so that the last one shown doesn't come first. */
function shuffleAnew(pool: readonly TeaseClue[], last: TeaseClue | null): readonly TeaseClue[] {
  const [first, ...rest] = arrayUtils.shuffle(pool);
  if (!first) return [];
  return first.label === last?.label ? [...rest, first] : [first, ...rest];
}

import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { arrayUtils } from '@/core/utils/arrayUtils';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { keepInSight } from './keepInSight';
import { RisingCard } from './RisingCard';
import { RunTimers } from './RunTimers';

const { COLORS, FONTSIZE } = StyleConstants;

/** How long a clue stays up. */
export const TEASE_CYCLE_MS = 4000;
const FIRST_AFTER_MS = 450;
/** It slides away before the next one comes. */
const SLIDE_OUT_MS = 250;

interface Props {
  /** Asked again until there is something. */
  getPool: () => readonly TeaseClue[];
  /** Called with each clue that comes up. */
  onClue: (clue: TeaseClue) => void;
  iconFor: (clue: TeaseClue) => IconDefinition;
  testID: string;
}

/** Before a run: one question after the other comes up, while the map lights up its countries. */
export function IdleTeaseCard({ getPool, onClue, iconFor, testID }: Props) {
  const [clue, setClue] = useState<TeaseClue | null>(null);
  const [isUp, setIsUp] = useState(false);
  const deck = useRef<readonly TeaseClue[]>([]);
  const draw = useEffectEvent(() => {
    const [next, ...rest] =
      deck.current.length > 0 ? deck.current : shuffleAnew(keepInSight(getPool()), clue);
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
      <Icon icon={iconFor(clue)} size={FONTSIZE.SUBTITLE} color={COLORS.WHITE} />
      <StyledTextNew bold center size="m">
        {clue.label}
      </StyledTextNew>
    </RisingCard>
  );
}

/** The clue that was up last doesn't come first. */
function shuffleAnew(pool: readonly TeaseClue[], last: TeaseClue | null): readonly TeaseClue[] {
  const [first, ...rest] = arrayUtils.shuffle(pool);
  if (!first) return [];
  return first.label === last?.label ? [...rest, first] : [first, ...rest];
}

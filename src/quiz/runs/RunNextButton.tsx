import { StyleConstants } from '@/core/look/StyleConstants';
import { NextButton } from '../controls/NextButton';
import { CountdownRing } from './CountdownRing';

interface Props {
  onPress: () => void;
  /** After so many ms the run goes on by itself, as the ring around the button shows. */
  delay: number;
  /** False when the player has stopped that. */
  isAdvancing: boolean;
}

/** From an answer on to the next question of a run. */
export function RunNextButton({ onPress, delay, isAdvancing }: Props) {
  return (
    <CountdownRing
      size={StyleConstants.HEIGHT.STACKED_BUTTON}
      strokeWidth={4}
      durationMs={delay}
      active={isAdvancing}
    >
      <NextButton onPress={onPress} />
    </CountdownRing>
  );
}

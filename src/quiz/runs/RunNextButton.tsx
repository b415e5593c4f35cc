import { StyleConstants } from '@/core/look/StyleConstants';
import { NextButton } from '../controls/NextButton';
import { CountdownRing } from './CountdownRing';

interface Props {
  onPress: () => void;
  /** Ms until the run goes on by itself, shown by the ring around the button. */
  delay: number;
  /** False once the player has stopped that. */
  isAdvancing: boolean;
}

/** Goes on from an answer to the next question of a run. */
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

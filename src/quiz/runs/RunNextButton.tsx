import { StyleConstants } from '@/core/look/StyleConstants';
import { RIM } from '../controls/gameButtonStyles';
import { NextButton } from '../controls/NextButton';
import { CountdownRing } from './CountdownRing';

const { COLORS, HEIGHT } = StyleConstants;

interface Props {
  onPress: () => void;
  /** Ms until the run goes on by itself, shown by the ring around the button. */
  delay: number;
  /** False once the player has stopped that. */
  isAdvancing: boolean;
}

/** Goes on from an answer to the next question of a run. The rim of the button empties until then. */
export function RunNextButton({ onPress, delay, isAdvancing }: Props) {
  return (
    <CountdownRing
      size={HEIGHT.STACKED_BUTTON}
      strokeWidth={RIM}
      durationMs={delay}
      active={isAdvancing}
      trackColor={COLORS.DARK_OVERLAY}
    >
      <NextButton onPress={onPress} />
    </CountdownRing>
  );
}

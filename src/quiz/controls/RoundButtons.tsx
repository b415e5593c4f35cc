import type { Round, RoundActions } from '../rounds/Round';
import { ConfirmButton } from './ConfirmButton';
import { NextButton } from './NextButton';

/**
 * The button that confirms an answer on the map, then the one that goes on. A choice among options needs no
 * confirmation.
 */
export function RoundButtons({ round, actions }: { round: Round; actions: RoundActions }) {
  const { phase, answer, isChoice, canGoOn, isSending } = round;
  if (phase === 'asking') {
    return answer && !answer.confirmed && !isChoice ? (
      <ConfirmButton onPress={actions.confirm} isConfirming={answer.isConfirming} />
    ) : null;
  }
  return phase && canGoOn ? <NextButton onPress={actions.goOn} isLoading={isSending} /> : null;
}

import type { Round, RoundActions } from '../rounds/Round';
import { ConfirmButton } from './ConfirmButton';
import { NextButton } from './NextButton';

/** Commits an answer on the map, then goes on. A choice among options is final by itself. */
export function RoundButtons({ round, actions }: { round: Round; actions: RoundActions }) {
  const { phase, answer, isChoice, canGoOn, isSending } = round;
  if (phase === 'asking') {
    return answer && !answer.confirmed && !isChoice ? (
      <ConfirmButton onPress={actions.confirm} isConfirming={answer.isConfirming} />
    ) : null;
  }
  return phase && canGoOn ? <NextButton onPress={actions.goOn} isLoading={isSending} /> : null;
}

import { GameStates, GameType } from '@/core/enumerations';
import { ConfirmButton } from '@/quiz/controls/ConfirmButton';
import { NextButton } from '@/quiz/controls/NextButton';
import { useAppSelector } from '@/store/hooks';
import { AnswerStates } from '@/store/onlineRecords';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';

/** Commits an answer on the open map; a choice among options is final by itself. */
export function OnlineConfirmButton() {
  const isOpen = useAppSelector(
    (state) =>
      active.getActiveGameState(state) === GameStates.ACTIVE &&
      active.getActiveGameType(state) === GameType.MAP &&
      !active.getActiveShowLocationOptions(state) &&
      active.getOwnAnswer(state)?.confirmed === false,
  );
  return isOpen ? <ConfirmButton onPress={OnlineActiveManager.confirmAnswer} /> : null;
}

export function OnlineNextButton() {
  const isShown = useAppSelector(active.shouldShowNextButton);
  const isSending = useAppSelector((state) => active.getActiveAnswerState(state) === AnswerStates.SENDING);
  return isShown ? (
    <NextButton onPress={OnlineActiveManager.moveToNextLocation} isLoading={isSending} />
  ) : null;
}

import { expectNews } from '@/platform/newness';
import { startTimer, stopTimer } from '@/platform/timers';

const TIMER = 'CONFIRM_ANSWER_TIMEOUT';
/** Ms until an answer confirms itself; the player can change it until then. */
const DELAY = 250;

/** Confirms an answer after the delay, as if the player did it just then. A newer answer starts the delay again. */
export const confirmSoon = (confirm: () => void) =>
  startTimer(TIMER, DELAY, () => {
    expectNews();
    confirm();
  });
export const cancelConfirmation = () => stopTimer(TIMER);

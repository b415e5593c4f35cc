import { startTimer, stopTimer } from '@/platform/timers';

const TIMER = 'CONFIRM_ANSWER_TIMEOUT';
/** Ms in which an answer that confirms itself may still be changed. */
const DELAY = 250;

/** In all kinds of rounds; a newer answer has the whole time again. */
export const confirmSoon = (confirm: () => void) => startTimer(TIMER, DELAY, confirm);
export const cancelConfirmation = () => stopTimer(TIMER);

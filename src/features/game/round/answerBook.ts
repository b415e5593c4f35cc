import { Logger } from '@/platform/logger';
import { startTimer, stopTimer } from '@/platform/timers';

const TIMER = 'COUNT_ANSWER_TIMEOUT';
/** Ms, two frames: by then the colours of the answer are on the screen. */
const DELAY = 32;

interface Booking {
  /** Stores the answer in the player's progress. */
  record(): void;
  /** Tells the screens; they read what was stored. */
  count(): void;
}

let open: Booking | null = null;

/** Books confirmed answers at once, whatever happens to the page; the screens count them once the result shows. */
export const answerBook = {
  add(booking: Booking): void {
    answerBook.settle();
    try {
      booking.record();
    } catch (error) {
      Logger.error('[GAME] answer not recorded', error);
    }
    open = booking;
    startTimer(TIMER, DELAY, answerBook.settle);
  },

  /** Counts at once. Whatever leaves the question calls this first. */
  settle(): void {
    stopTimer(TIMER);
    const booking = open;
    open = null;
    booking?.count();
  },
};

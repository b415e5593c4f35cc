import { Logger } from '@/platform/logger';
import { startTimer, stopTimer } from '@/platform/timers';

const TIMER = 'BOOK_ANSWER_TIMEOUT';
/** Ms, two frames: by then the colours of the answer are on the screen. */
const DELAY = 32;

interface Booking {
  /** Stores the answer in the player's progress. */
  record(): void;
  /** Tells the screens; they read what was stored. */
  count(): void;
}

let open: Booking | null = null;

/** Books confirmed answers a moment later, so that the player sees the result first. No answer is left behind. */
export const answerBook = {
  add(booking: Booking): void {
    answerBook.settle();
    open = booking;
    startTimer(TIMER, DELAY, answerBook.settle);
  },

  /** Books at once. Whatever reads the player's progress or leaves the question calls this first. */
  settle(): void {
    stopTimer(TIMER);
    const booking = open;
    open = null;
    if (!booking) return;
    try {
      booking.record();
    } catch (error) {
      Logger.error('[GAME] answer not recorded', error);
    }
    booking.count();
  },
};

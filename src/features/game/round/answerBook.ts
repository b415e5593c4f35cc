import { Logger } from '@/platform/logger';
import { startTimer, stopTimer } from '@/platform/timers';

const TIMER = 'COUNT_ANSWER_TIMEOUT';
/** Ms, about two frames, so that the answer's colours are drawn first. */
const DELAY = 32;

interface Booking {
  /** Stores the answer in the player's progress. */
  record(): void;
  /** Notifies the screens, which read what was stored. */
  count(): void;
}

let open: Booking | null = null;

/**
 * Stores confirmed answers at once, as the page may be closed at any time. The screens are notified after the result is
 * drawn.
 */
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

  /** Notifies the screens at once. Call this before leaving the question. */
  settle(): void {
    stopTimer(TIMER);
    const booking = open;
    open = null;
    booking?.count();
  },
};

import { Logger } from '@/platform/logger';
import { startTimer, stopTimer } from '@/platform/timers';

const TIMER = 'COUNT_ANSWER_TIMEOUT';
/** Ms, about two frames, so that the answer's colours are drawn first. */
const DELAY = 32;

interface Recording {
  /** Stores the answer in the player's progress. */
  store(): void;
  /** Notifies the screens, which read what was stored. */
  notify(): void;
}

let waiting: Recording | null = null;

/**
 * Stores confirmed answers at once, as the page may be closed at any time. The screens are notified after the result is
 * drawn.
 */
export const answerRecorder = {
  record(recording: Recording): void {
    answerRecorder.flush();
    try {
      recording.store();
    } catch (error) {
      Logger.error('[GAME] answer not recorded', error);
    }
    waiting = recording;
    startTimer(TIMER, DELAY, answerRecorder.flush);
  },

  /** Notifies the screens at once. Call this before leaving the question. */
  flush(): void {
    stopTimer(TIMER);
    const recording = waiting;
    waiting = null;
    recording?.notify();
  },
};

import { localizedString } from '@/localisation/localizedString';
import { startTimer, stopTimer } from '@/platform/timers';
import { AppConstants } from './build/AppConstants';
import { StyleConstants } from './look/StyleConstants';

/** A short message at the top of the window, in white on its colour. */
export interface Banner {
  /** Distinguishes two banners with the same message. */
  id: number;
  message: string;
  color: string;
}

/** A dialog that covers everything until the player presses one of its two buttons. */
export interface Question {
  /** Distinguishes two questions with the same texts. */
  id: number;
  title: string;
  message: string;
  cancelText: string;
  confirmText: string;
}

interface OpenQuestion extends Question {
  onConfirm: () => void;
  onCancel?: () => void;
}

const BANNER_MS = 4000;
const BANNER_TIMER = 'ALERT_BANNER_TIMER';

let banner: Banner | null = null;
let lastBannerId = 0;
let lastQuestionId = 0;
let questions: readonly OpenQuestion[] = [];
/** The parts of the app that can show banners. The last one in the list shows them. */
let areas: readonly string[] = [];
const listeners = new Set<() => void>();

function changed(): void {
  for (const run of [...listeners]) run();
}

function show(message: string, color: string): void {
  lastBannerId += 1;
  banner = { id: lastBannerId, message, color };
  startTimer(BANNER_TIMER, BANNER_MS, AlertManager.hideBanner);
  changed();
}

/**
 * Shows banners and yes-or-no questions. Components that draw them read the state with
 * `useSyncExternalStore(AlertManager.subscribe, ...)`.
 */
export const AlertManager = {
  /** Errors aren't shown while store pictures are taken. */
  showError(message: string): void {
    if (!AppConstants.isVariant('SCREENSHOT')) show(message, StyleConstants.COLORS.ERROR);
  },
  showInfo: (message: string): void => show(message, StyleConstants.COLORS.DARK_BACKGROUND),
  showSuccess: (message: string): void => show(message, StyleConstants.COLORS.SUCCESS),

  /** Returns at once. If another question is open, the player answers that one first. */
  showConfirm(title: string, message: string, onConfirm: () => void, onCancel?: () => void): void {
    const texts = {
      cancelText: localizedString('Cancel'),
      confirmText: localizedString('settings_confirm_button'),
    };
    lastQuestionId += 1;
    questions = [...questions, { id: lastQuestionId, title, message, ...texts, onConfirm, onCancel }];
    changed();
  },

  subscribe(run: () => void): () => void {
    listeners.add(run);
    return () => void listeners.delete(run);
  },

  /** Lets an area of the app, named by a unique id, show the banners until the returned function is called. */
  addBannerArea(area: string): () => void {
    areas = [...areas, area];
    changed();
    return () => {
      areas = areas.filter((other) => other !== area);
      changed();
    };
  },
  /** The banner that this area has to show. */
  getBanner: (area: string): Banner | null => (areas.at(-1) === area ? banner : null),
  hideBanner(): void {
    stopTimer(BANNER_TIMER);
    banner = null;
    changed();
  },

  getQuestion: (): Question | null => questions[0] ?? null,
  answerQuestion(confirmed: boolean): void {
    const [answered, ...others] = questions;
    questions = others;
    changed();
    if (confirmed) answered?.onConfirm();
    else answered?.onCancel?.();
  },
};

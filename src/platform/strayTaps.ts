import { expectNews, followNewThings, isNew } from './newness';

/** Players need so long to notice what has appeared by itself, ms. An earlier touch was meant for what was there before. */
const UNREAD = 300;
/** A tap that follows within this time, ms, and this distance, in points, belongs to the one before. */
const PAUSE = 300;
const DISTANCE = 30;
/** A finger that stays longer rests, ms. People with slow fingers take up to a second for a tap. */
export const REST = 1500;
/** How far a finger can slide on a control and still press it, in points. Browsers use the same. */
const SLOP = 15;

const CONTROLS = 'button, a, input, textarea, label, [role]';
/** Players can't expect what these say, whoever has called them. */
const ANSWERS = '[data-answers]';
const EVENTS = ['pointerdown', 'pointerup', 'mousedown', 'mouseup', 'click'] as const;

const NONE = { start: 0, control: null as Element | null, time: 0, x: Infinity, y: Infinity };
/** The last tap: when it began, on which control, and when and where a finger was last heard. */
let last = NONE;

/**
 * What the app does now belongs to the player's last tap, as if the finger had been lifted only now. So players expect
 * what it shows, but another tap on the same spot isn't meant for it.
 */
export function continueTap(): void {
  if (last === NONE) return;
  last = { ...last, time: performance.now() };
  expectNews();
}

/** The control around a touched element, or the element itself. */
const getControl = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : null;

/** A map can be moved at once. It decides itself which taps are answers. */
const wasUnread = (control: Element | null, time: number, pauseIfExpected?: number) =>
  control !== null &&
  !(control instanceof HTMLCanvasElement) &&
  isNew(control, time, UNREAD, pauseIfExpected);

/**
 * Lets a touch press only what the player saw when it began. A quick tap on the spot of the last one counts as if it had
 * begun with that one, and touched the same. Scrolling, dragging and screen readers aren't affected. Each finger is
 * heard, even while another one rests on the screen. Gives a function that stops it.
 */
export function ignoreStrayTaps(): () => void {
  const stop = new AbortController();
  last = NONE;
  /** The tap as which the present one counts. */
  let meant = { ...last, isRepeated: false };
  /** The same for each finger that has touched the screen since it was free, with the place that it touched. */
  const fingers = new Map<number, typeof meant>();

  const follow = (event: PointerEvent) => {
    const { timeStamp: time, clientX: x, clientY: y } = event;
    if (event.type === 'pointerdown') {
      if (event.isPrimary) fingers.clear();
      const before = last;
      const isRepeated = time - before.time < PAUSE && Math.hypot(x - before.x, y - before.y) < DISTANCE;
      last = { ...before, start: time, control: getControl(event.target) };
      fingers.set(event.pointerId, { ...(isRepeated ? before : last), isRepeated, x, y });
    }
    meant = fingers.get(event.pointerId) ?? meant;
    last = { ...last, time, x, y };
  };

  const judge = (event: MouseEvent) => {
    // A click without a touch comes from the keyboard, a screen reader or `press`, and its `detail` is 0.
    if (event.type === 'click' && event.detail === 0) return;
    const control = getControl(event.target);
    // A single tap may end on another control, because browsers give a near miss to the button beside the finger.
    const isElsewhere = meant.isRepeated && control !== meant.control;
    const isPressed = event.type === 'click' && fingers.size > 1;
    if (isPressed || isElsewhere || wasUnread(control, meant.start, control?.closest(ANSWERS) ? UNREAD : 0)) {
      event.stopImmediatePropagation();
      event.preventDefault();
    } else expectNews();
  };

  /** Browsers send no click for a finger that isn't alone on the screen, so this does. */
  const press = (event: PointerEvent) => {
    const finger = fingers.get(event.pointerId);
    if (fingers.size < 2 || !finger || event.defaultPrevented) return;
    const { control, start, x, y } = finger;
    const isTap = event.timeStamp - start <= REST && Math.hypot(event.clientX - x, event.clientY - y) <= SLOP;
    if (isTap && control instanceof HTMLElement && control.matches(CONTROLS)) control.click();
  };

  /** The second of two quick presses of Enter was meant for the button that had the focus before. */
  const key = (event: KeyboardEvent) => {
    const button = event.target instanceof Element ? event.target.closest('button, a') : null;
    if (event.key !== 'Enter' || !wasUnread(button, event.timeStamp)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  };

  const options = { capture: true, signal: stop.signal };
  for (const type of ['pointerdown', 'pointerup'] as const) window.addEventListener(type, follow, options);
  for (const type of EVENTS) window.addEventListener(type, judge, options);
  window.addEventListener('pointerup', press, { signal: stop.signal });
  window.addEventListener('keydown', key, options);
  const stopFollowing = followNewThings();
  return () => {
    stop.abort();
    stopFollowing();
  };
}

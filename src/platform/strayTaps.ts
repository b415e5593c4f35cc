import { expectNews, followNewThings, isNew, UNREAD } from './newness';

/** Touches that lie so close together, in points, are on one spot. */
const DISTANCE = 30;
/** A finger that stays longer rests, ms. People with slow fingers take up to a second for a tap. */
export const REST = 1500;
/** How far a finger can slide on a control and still press it, in points. Browsers use the same. */
const SLOP = 15;

const CONTROLS = 'button, a, input, textarea, label, [role]';
const ANSWERS = '[data-answers]';
const EVENTS = ['pointerdown', 'pointerup', 'mousedown', 'mouseup', 'click'] as const;

interface Touch {
  control: Element | null;
  start: number;
  /** When the finger was last heard. */
  time: number;
  x: number;
  y: number;
  /** Whether it is on the spot of the touch before. */
  isThere: boolean;
  /** Whether it was meant for what that touch has just removed. */
  isStray: boolean;
}

/** The control around a touched element, or the element itself. */
const getControl = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : null;

/**
 * Lets a touch press only what the player saw when it began. What has just appeared can't be pressed yet, unless the
 * player's last touch called it and it lies elsewhere: then the player was looking for it. New answers always have to be
 * read first. Scrolling, dragging and screen readers aren't affected. Each finger is heard, even while another one rests
 * on the screen. Gives a function that stops it.
 */
export function ignoreStrayTaps(): () => void {
  const stop = new AbortController();
  /** The fingers that have touched the screen since it was free. */
  const fingers = new Map<number, Touch>();
  /** The touch that was heard last. */
  let touch: Touch = { control: null, start: 0, time: 0, x: Infinity, y: 0, isThere: false, isStray: false };

  const follow = (event: PointerEvent) => {
    const { timeStamp: time, clientX: x, clientY: y } = event;
    if (event.type === 'pointerdown') {
      if (event.isPrimary) fingers.clear();
      const control = getControl(event.target);
      const isThere = Math.hypot(x - touch.x, y - touch.y) < DISTANCE;
      const isStray = isThere && control !== touch.control && time - touch.time < UNREAD;
      fingers.set(event.pointerId, { control, start: time, time, x, y, isThere, isStray });
    }
    touch = fingers.get(event.pointerId) ?? touch;
    touch.time = time;
  };

  /** A map can be moved at once. It decides itself which taps are answers. */
  const isUnread = (control: Element | null) =>
    control !== null &&
    !(control instanceof HTMLCanvasElement) &&
    isNew(control, touch.start, !touch.isThere && !control.closest(ANSWERS));

  const judge = (event: MouseEvent) => {
    // A click without a touch comes from the keyboard, a screen reader or `press`, and its `detail` is 0.
    if (event.type === 'click' && event.detail === 0) return;
    const isPressed = event.type === 'click' && fingers.size > 1;
    if (isPressed || touch.isStray || isUnread(getControl(event.target))) {
      event.stopImmediatePropagation();
      event.preventDefault();
    } else expectNews();
  };

  /** Browsers send no click for a finger that isn't alone on the screen, so this does. */
  const press = (event: PointerEvent) => {
    if (fingers.size < 2 || event.defaultPrevented) return;
    const { control, start, x, y } = touch;
    const isTap = event.timeStamp - start <= REST && Math.hypot(event.clientX - x, event.clientY - y) <= SLOP;
    if (isTap && control instanceof HTMLElement && control.matches(CONTROLS)) control.click();
  };

  /** The second of two quick presses of Enter was meant for the button that had the focus before. */
  const key = (event: KeyboardEvent) => {
    const button = event.target instanceof Element ? event.target.closest('button, a') : null;
    if (event.key !== 'Enter' || !button || !isNew(button, event.timeStamp)) return;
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

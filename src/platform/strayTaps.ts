import { expectNews, followNewThings, isNew } from './newness';

/** Players need so long to notice what has appeared by itself, ms. An earlier touch was meant for what was there before. */
const UNREAD = 300;
/** Taps that follow within this time, ms, and this distance, in points, belong to the same touch. */
const PAUSE = 300;
const DISTANCE = 30;

const CONTROLS = 'button, a, input, textarea, label, [role]';
const EVENTS = ['pointerdown', 'pointerup', 'mousedown', 'mouseup', 'click'] as const;

/** The control around a touched element, or the element itself. */
const getControl = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : null;

/** A map can be moved at once. It decides itself which taps are answers. */
const wasUnread = (control: Element | null, time: number, pauseIfExpected?: number) =>
  control !== null &&
  !(control instanceof HTMLCanvasElement) &&
  isNew(control, time, UNREAD, pauseIfExpected);

/**
 * Lets a touch press only what the player saw when it began. Quick taps on one spot are one touch, which belongs to the
 * control that it touched first. Scrolling, dragging and screen readers aren't affected. Gives a function that stops it.
 */
export function ignoreStrayTaps(): () => void {
  const stop = new AbortController();
  let touch = { start: 0, control: null as Element | null, isRepeated: false };
  let last = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0 };

  const follow = (event: PointerEvent) => {
    if (!event.isPrimary) return;
    const { type, timeStamp: time, clientX: x, clientY: y } = event;
    if (type === 'pointerdown') {
      const isRepeated = time - last.time < PAUSE && Math.hypot(x - last.x, y - last.y) < DISTANCE;
      touch = isRepeated
        ? { ...touch, isRepeated }
        : { start: time, control: getControl(event.target), isRepeated };
    }
    last = { time, x, y };
  };

  const judge = (event: MouseEvent) => {
    // A click without a touch comes from the keyboard or a screen reader, and its `detail` is 0.
    if (event.type === 'click' && event.detail === 0) return;
    const control = getControl(event.target);
    // A single tap may end on another control, because browsers give a near miss to the button beside the finger.
    const isElsewhere = touch.isRepeated && control !== touch.control;
    if (isElsewhere || wasUnread(control, touch.start, 0)) {
      event.stopImmediatePropagation();
      event.preventDefault();
    } else expectNews();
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
  window.addEventListener('keydown', key, options);
  const stopFollowing = followNewThings();
  return () => {
    stop.abort();
    stopFollowing();
  };
}

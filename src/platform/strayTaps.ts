import { followNewThings, isNew } from './newness';

/** Players need so long to notice what has appeared, ms. An earlier touch was meant for what was there before. */
const UNREAD = 300;
/** A tap within this time, ms, and this distance, in points, may be the second half of a double tap. */
const PAUSE = 300;
const DISTANCE = 30;

const CONTROLS = 'button, a, input, textarea, label, [role]';

/** The control around a touched element, or the element itself. */
const getActor = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : null;

/** A map can be moved at once. It decides itself which taps are answers. */
const isUnread = (actor: Element | null, time: number) =>
  actor !== null && !(actor instanceof HTMLCanvasElement) && isNew(actor, time, UNREAD);

/**
 * Ignores touches on something that has just appeared under the finger, and the second half of a double tap on anything
 * but the first half's target. Scrolling, dragging and screen readers aren't affected. Gives a function
 * that stops it.
 */
export function ignoreStrayTaps(): () => void {
  const stop = new AbortController();
  let last: { actor: Element | null; time: number; x: number; y: number } | null = null;
  let isStray = false;

  const swallow = (event: UIEvent) => {
    // A click without a touch comes from the keyboard or a screen reader, and its `detail` is 0.
    if (!isStray || (event.type === 'click' && event.detail === 0)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  };
  const down = (event: PointerEvent) => {
    if (!event.isPrimary) return;
    const actor = getActor(event.target);
    const follows =
      last !== null &&
      event.timeStamp - last.time < PAUSE &&
      Math.hypot(event.clientX - last.x, event.clientY - last.y) < DISTANCE;
    isStray = (follows && last?.actor !== actor) || isUnread(actor, event.timeStamp);
    swallow(event);
  };
  const up = (event: PointerEvent) => {
    swallow(event);
    if (!event.isPrimary || isStray) return;
    const actor = getActor(event.target);
    last = { actor, time: event.timeStamp, x: event.clientX, y: event.clientY };
    // The element may have changed under the finger.
    isStray = isUnread(actor, event.timeStamp);
  };

  /** The second of two quick presses of Enter was meant for the button that had the focus before. */
  const key = (event: KeyboardEvent) => {
    const button = event.target instanceof Element ? event.target.closest('button, a') : null;
    if (event.key !== 'Enter' || !isUnread(button, event.timeStamp)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  };

  const options = { capture: true, signal: stop.signal };
  window.addEventListener('pointerdown', down, options);
  window.addEventListener('pointerup', up, options);
  window.addEventListener('keydown', key, options);
  for (const type of ['mousedown', 'mouseup', 'click'] as const)
    window.addEventListener(type, swallow, options);
  const stopFollowing = followNewThings();
  return () => {
    stop.abort();
    stopFollowing();
  };
}

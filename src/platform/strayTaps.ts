import { followNewThings, isNew } from './newness';

/** Nobody has read yet what has been there for less than this time, ms: a touch was meant for what lay there before. */
const UNREAD = 300;
/** A tap that follows within this time, ms, and this distance, in points, may be the second half of a double tap. */
const PAUSE = 300;
const DISTANCE = 30;

const CONTROLS = 'button, a, input, textarea, label, [role]';

/** What a finger acts on: the control around the touched element, or else the element itself. */
const getActor = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : null;

/** A map can be moved from the start. It decides itself which taps are answers. */
const isUnread = (actor: Element | null, time: number) =>
  actor !== null && !(actor instanceof HTMLCanvasElement) && isNew(actor, time, UNREAD);

/**
 * Keeps touches from pressing what has only just come under the finger. The second half of a double tap counts only for
 * what the first one hit. Scrolling and dragging go on, and so do keys and readers. Returns how to stop.
 */
export function ignoreStrayTaps(): () => void {
  const stop = new AbortController();
  let last: { actor: Element | null; time: number; x: number; y: number } | null = null;
  let isStray = false;

  const swallow = (event: UIEvent) => {
    // Keys and readers click without a touch, which counts none.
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
    // It may have changed below the finger.
    isStray = isUnread(actor, event.timeStamp);
  };

  const options = { capture: true, signal: stop.signal };
  window.addEventListener('pointerdown', down, options);
  window.addEventListener('pointerup', up, options);
  for (const type of ['mousedown', 'mouseup', 'click'] as const)
    window.addEventListener(type, swallow, options);
  const stopFollowing = followNewThings();
  return () => {
    stop.abort();
    stopFollowing();
  };
}

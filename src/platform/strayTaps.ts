/** A tap that follows within this time, ms, and this distance, in points, may be the second half of a double tap. */
const PAUSE = 300;
const DISTANCE = 30;

const CONTROLS = 'button, a, input, textarea, label, [role]';

/** What a finger acts on: the control around the touched element, or else the element itself. */
const getActor = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : null;

/**
 * Keeps double taps from pressing what the first tap has just brought under the finger: the second one counts only for
 * what the first one hit. Returns how to stop.
 */
export function ignoreStrayTaps(): () => void {
  const stop = new AbortController();
  let last: { actor: Element | null; time: number; x: number; y: number } | null = null;
  let isStray = false;

  const swallow = (event: Event) => {
    if (!isStray) return;
    event.stopImmediatePropagation();
    if (event.cancelable) event.preventDefault();
  };
  const down = (event: PointerEvent) => {
    if (!event.isPrimary) return;
    const follows =
      last !== null &&
      event.timeStamp - last.time < PAUSE &&
      Math.hypot(event.clientX - last.x, event.clientY - last.y) < DISTANCE;
    isStray = follows && last?.actor !== getActor(event.target);
    swallow(event);
  };
  const up = (event: PointerEvent) => {
    if (event.isPrimary && !isStray)
      last = { actor: getActor(event.target), time: event.timeStamp, x: event.clientX, y: event.clientY };
    swallow(event);
  };

  const options = { capture: true, passive: false, signal: stop.signal };
  window.addEventListener('pointerdown', down, options);
  window.addEventListener('pointerup', up, options);
  for (const type of ['touchstart', 'touchend', 'mousedown', 'mouseup', 'click'])
    window.addEventListener(type, swallow, options);
  // The keyboard clicks too.
  window.addEventListener('keydown', () => (isStray = false), options);
  return () => stop.abort();
}

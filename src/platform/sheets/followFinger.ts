/** What a panel does while a finger pulls it down. Distances are points, velocities points per millisecond. */
interface Pull {
  onStart(): void;
  onMove(distance: number): void;
  onRelease(distance: number, velocity: number): void;
}

/** The last stretch of the finger's way that tells its velocity; a longer rest means that it stood still. */
const STRETCH_MS = 100;
/** Controls that a finger may move up and down on while it drags them. */
const KEEPS_THE_FINGER = 'input[type="range"], [role="slider"]';

type State =
  | { name: 'idle' }
  /** A finger lies on the panel; its first movement decides whether it scrolls, drags a control or pulls. */
  | { name: 'touched'; x: number; y: number; target: Element }
  | { name: 'pulling'; from: number; path: PathPoint[] };

interface PathPoint {
  y: number;
  time: number;
}

function getVelocity(path: PathPoint[], releasedAt: number): number {
  const [first, last] = [path.at(0), path.at(-1)];
  if (!first || !last || last.time === first.time || releasedAt - last.time > STRETCH_MS) return 0;
  return (last.y - first.y) / (last.time - first.time);
}

function isScrolled(target: Element, panel: Element): boolean {
  for (let element: Element | null = target; element && element !== panel; element = element.parentElement) {
    if (element.scrollTop > 0) return true;
  }
  return false;
}

/** Lets a finger pull a panel down, unless it scrolls the panel's content. Returns the way to stop. */
export function followFinger(panel: HTMLElement, pull: Pull): () => void {
  let state: State = { name: 'idle' };

  const onStart = ({ touches, target }: TouchEvent) => {
    const mayPull = touches.length === 1 && target instanceof Element && !target.closest(KEEPS_THE_FINGER);
    if (mayPull) state = { name: 'touched', x: touches[0].clientX, y: touches[0].clientY, target };
  };

  const onMove = (event: TouchEvent) => {
    const { clientX: x, clientY: y } = event.touches[0];
    if (state.name === 'touched') {
      const down = y - state.y;
      const pulls = down > Math.abs(x - state.x) && !isScrolled(state.target, panel);
      state = pulls ? { name: 'pulling', from: y, path: [] } : { name: 'idle' };
      if (pulls) pull.onStart();
    }
    if (state.name !== 'pulling') return;
    // The browser would take the finger away for scrolling.
    if (event.cancelable) event.preventDefault();
    const { timeStamp: time } = event;
    state.path = [...state.path.filter((point) => time - point.time < STRETCH_MS), { y, time }];
    pull.onMove(Math.max(0, y - state.from));
  };

  const onEnd = (event: TouchEvent) => {
    if (state.name === 'pulling') {
      const { from, path } = state;
      const distance = Math.max(0, (path.at(-1)?.y ?? from) - from);
      pull.onRelease(distance, getVelocity(path, event.timeStamp));
    }
    state = { name: 'idle' };
  };

  panel.addEventListener('touchstart', onStart, { passive: true });
  panel.addEventListener('touchmove', onMove, { passive: false });
  panel.addEventListener('touchend', onEnd);
  panel.addEventListener('touchcancel', onEnd);
  return () => {
    panel.removeEventListener('touchstart', onStart);
    panel.removeEventListener('touchmove', onMove);
    panel.removeEventListener('touchend', onEnd);
    panel.removeEventListener('touchcancel', onEnd);
  };
}

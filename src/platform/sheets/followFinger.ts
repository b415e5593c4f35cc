/** Receives the movements of a finger that pulls a panel down, in points and points per millisecond. */
interface Pull {
  onStart(): void;
  onMove(distance: number): void;
  onRelease(distance: number, velocity: number): void;
}

/** The speed is measured over the last movement of this length, ms. A finger that rests longer has none. */
const STRETCH_MS = 100;
/** Controls that are dragged themselves. */
const KEEPS_THE_FINGER = 'input[type="range"], [role="slider"]';

type State =
  | { name: 'idle' }
  /** A finger touches the panel. Its first movement decides whether it scrolls, drags a control or pulls the panel. */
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

/** Lets a finger pull a panel down, unless it scrolls the panel's content. Gives a function that ends it. */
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
    // Otherwise the browser would use the movement for scrolling.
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

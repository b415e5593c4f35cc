declare global {
  interface Window {
    steps: {
      /** When the home view took touches, ms since the page was asked for. */
      home: Promise<number>;
      /** Measures the next step: it begins when a finger is lifted and ends when an element takes touches. */
      expect(selector: string): void;
      /** How long that step took, ms; 0 until it has ended. */
      taken: number;
      /** The longest time that the page has kept a press waiting, from so many ms after the end of the last step on. */
      getLongestWait(pause: number): number;
    };
  }
}

/** Runs in a page before the app. Maps draw nothing, because phones draw with other hardware than what is slowed down. */
export function watchSteps(home: string): void {
  // Frames would be no measure: without a graphics card they come late. Ms.
  const LOOKING = 10;
  const { prototype } = WebGL2RenderingContext;
  for (const draw of ['drawArrays', 'drawElements'] as const) prototype[draw] = () => {};

  const tasks: PerformanceEntry[] = [];
  new PerformanceObserver((list) => tasks.push(...list.getEntries())).observe({ type: 'longtask' });

  const takesTouches = (element: Element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  let last = 0;
  const whenUsable = (selector: string) =>
    new Promise<number>((resolve) => {
      const timer = setInterval(() => {
        const element = document.querySelector(selector);
        if (!element || !takesTouches(element)) return;
        clearInterval(timer);
        last = performance.now();
        resolve(last);
      }, LOOKING);
    });

  const steps: Window['steps'] = {
    home: whenUsable(home),
    taken: 0,
    expect(selector) {
      steps.taken = 0;
      const begin = async ({ timeStamp }: Event) => {
        steps.taken = (await whenUsable(selector)) - timeStamp;
      };
      addEventListener('pointerup', begin, { capture: true, once: true });
    },
    getLongestWait(pause) {
      const from = last + pause;
      const waits = tasks.map(({ startTime, duration }) => startTime + duration - Math.max(startTime, from));
      return Math.max(0, ...waits);
    },
  };
  window.steps = steps;
  void steps.home.then(() => navigator.sendBeacon('/usable'));
}

import type { Point } from './types';

/** The longest pause between quick taps on one spot, ms. They are one touch, which answers only once. */
const DOUBLE_TAP_PAUSE = 300;
const DOUBLE_TAP_DISTANCE = 30;
const LONG_PRESS = 500;

export interface PressActions<Press> {
  /** Called at each touch. */
  rules(): PressRules;
  /** Stops the map if it still moves after a drag. Gives false if it doesn't. */
  stopGlide(): boolean;
  /** Whether two nearby points belong to the same place. */
  isSamePlace(a: Point, b: Point): boolean;
  /** Gives what a tap at this point means. */
  locate(point: Point): Press;
  press(press: Press): void;
  longPress(press: Press): void;
  doubleTap(point: Point): void;
}

export interface PressRules {
  /** A double tap zooms in. Otherwise its second tap does nothing. */
  doubleTaps: boolean;
  /** Otherwise a slow tap is a press. */
  longPresses: boolean;
}

interface Touch {
  start: Point;
  /** If the finger is lifted later than this, it was a long press. */
  latestTap: number;
  means: 'press' | 'double tap' | 'nothing';
}

/** Distinguishes taps, double taps and long presses from drags and pinches. */
export class PressRecognizer<Press> {
  private touch: Touch | null = null;
  private lastTap: { point: Point; time: number } | null = null;
  private longPressTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly actions: PressActions<Press>,
    /** How far a finger can move and still tap, in points. */
    private readonly slop: number,
  ) {}

  down(point: Point, time: number): void {
    // This touch only stops the moving map.
    if (this.actions.stopGlide()) {
      this.reset();
      return;
    }
    const { lastTap } = this;
    const isRepeated =
      lastTap !== null && time - lastTap.time <= DOUBLE_TAP_PAUSE && this.isSameSpot(lastTap.point, point);
    this.lastTap = null;
    const { doubleTaps, longPresses } = this.actions.rules();
    const repeated = doubleTaps ? 'double tap' : 'nothing';
    const latestTap = longPresses ? time + LONG_PRESS : Infinity;
    this.touch = { start: point, latestTap, means: isRepeated ? repeated : 'press' };
    if (longPresses) this.longPressTimer = setTimeout(() => this.menu(point), LONG_PRESS);
  }

  /** Whether two taps are close enough for a double tap. Zooming in on small areas may hit their borders. */
  private isSameSpot(a: Point, b: Point): boolean {
    const apart = distance(a, b);
    return apart <= this.slop || (apart <= DOUBLE_TAP_DISTANCE && this.actions.isSamePlace(a, b));
  }

  move(point: Point): void {
    if (this.touch && distance(this.touch.start, point) > this.slop) this.abandon();
  }

  up(point: Point, time: number): void {
    const { touch } = this;
    if (!touch) return;
    // On a busy device the finger may be lifted before the timer runs.
    if (time >= touch.latestTap) {
      this.menu(touch.start);
      return;
    }
    this.abandon();
    this.lastTap = { point, time };
    if (touch.means === 'double tap') this.actions.doubleTap(point);
    if (touch.means === 'press') this.actions.press(this.actions.locate(point));
  }

  /** Handles a long press, or a right click. The touch doesn't count as a tap any more. */
  menu(point: Point): void {
    this.abandon();
    this.actions.longPress(this.actions.locate(point));
  }

  reset(): void {
    this.abandon();
    this.lastTap = null;
  }

  /** The touch has become a drag or a pinch, so it isn't a tap any more. */
  abandon(): void {
    clearTimeout(this.longPressTimer);
    this.touch = null;
  }
}

function distance(a: Point, b: Point): number {
  return Math.hypot(a[0] - b[0], a[1] - b[1]);
}

import type { Point } from './types';

/** The longest pause between the taps of a double tap, ms. A player's next answer comes later. */
const DOUBLE_TAP_PAUSE = 250;
const DOUBLE_TAP_DISTANCE = 30;
const LONG_PRESS = 500;

export interface PressActions<Press> {
  /** Called at each touch. */
  rules(): PressRules;
  /** Stops the map if it still moves after a drag. Gives false if it doesn't. */
  stopGlide(): boolean;
  /** Whether two nearby points belong to the same place. */
  isSamePlace(a: Point, b: Point): boolean;
  /** Gives what a tap at this point means. Called at the time of the tap, even when the press is reported later. */
  locate(point: Point): Press;
  press(press: Press): void;
  longPress(press: Press): void;
  doubleTap(point: Point): void;
}

export interface PressRules {
  /** A double tap zooms in. Otherwise each tap is a press. */
  doubleTaps: boolean;
  /** Reports a press only when it can't become a double tap any more. */
  hold: boolean;
  longPresses: boolean;
}

interface Touch {
  start: Point;
  /** If the finger is lifted later than this, it was a long press. */
  latestTap: number;
  isSecond: boolean;
  mustWait: boolean;
}

/** Distinguishes taps, double taps and long presses from drags and pinches. */
export class PressRecognizer<Press> {
  private touch: Touch | null = null;
  private lastTap: { point: Point; time: number } | null = null;
  private held: { press: Press; timer: ReturnType<typeof setTimeout> } | null = null;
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
    const { doubleTaps, hold, longPresses } = this.actions.rules();
    const isSecond =
      doubleTaps &&
      lastTap !== null &&
      time - lastTap.time <= DOUBLE_TAP_PAUSE &&
      this.isSameSpot(lastTap.point, point);
    this.lastTap = null;
    const latestTap = longPresses ? time + LONG_PRESS : Infinity;
    this.touch = { start: point, latestTap, isSecond, mustWait: doubleTaps && hold };
    if (isSecond) clearTimeout(this.held?.timer);
    else this.reportHeld();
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
    if (time >= touch.latestTap) this.menu(touch.start);
    else this.tap(point, time, touch);
  }

  private tap(point: Point, time: number, { isSecond, mustWait }: Touch): void {
    this.endTouch();
    if (isSecond) {
      this.held = null;
      this.actions.doubleTap(point);
      return;
    }
    this.lastTap = { point, time };
    const press = this.actions.locate(point);
    if (mustWait) this.held = { press, timer: setTimeout(() => this.reportHeld(), DOUBLE_TAP_PAUSE) };
    else this.actions.press(press);
  }

  /** Handles a long press, or a right click. The touch doesn't count as a tap any more. */
  menu(point: Point): void {
    this.abandon();
    this.actions.longPress(this.actions.locate(point));
  }

  reset(): void {
    this.endTouch();
    clearTimeout(this.held?.timer);
    this.held = null;
    this.lastTap = null;
  }

  /** The touch has become a drag or a pinch. An earlier tap can't become a double tap. */
  abandon(): void {
    this.endTouch();
    this.reportHeld();
  }

  private endTouch(): void {
    clearTimeout(this.longPressTimer);
    this.touch = null;
  }

  private reportHeld(): void {
    const { held } = this;
    if (!held) return;
    clearTimeout(held.timer);
    this.held = null;
    this.actions.press(held.press);
  }
}

function distance(a: Point, b: Point): number {
  return Math.hypot(a[0] - b[0], a[1] - b[1]);
}

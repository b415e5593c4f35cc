import { REST } from '../strayTaps';
import type { Point } from './types';

/** The longest pause between quick taps on one spot, ms. They are one touch, which answers only once. */
const DOUBLE_TAP_PAUSE = 300;
const DOUBLE_TAP_DISTANCE = 30;
/** Fingers that come within this time, ms, belong together, so none of them taps. */
const TOGETHER = 500;

export interface PressActions {
  /** Stops the map if it still moves after a drag. Gives false if it doesn't. */
  stopGlide(): boolean;
  /** Whether two nearby points belong to the same place. */
  isSamePlace(a: Point, b: Point): boolean;
  /** Receives a tap when the finger is lifted, with the time at which it was put down. */
  press(point: Point, start: number): void;
  /** Receives the second of two quick taps on one spot, which is never a press. */
  doubleTap(point: Point, start: number): void;
}

interface Touch {
  start: number;
  /** Where the finger was when the last one came. */
  from: Point;
  point: Point;
  isTap: boolean;
  isRepeated: boolean;
  isForMarker: boolean;
}

/** Finds the taps among drags, pinches and fingers that rest. Each finger has a touch of its own. */
export class PressRecognizer {
  private readonly touches = new Map<number, Touch>();
  private lastTap: { point: Point; time: number } | null = null;

  constructor(
    private readonly actions: PressActions,
    /** How far a finger can move and still tap, in points. */
    private readonly slop: number,
  ) {}

  /** The taps of a finger that was put down on a marker belong to the marker. */
  down(finger: number, point: Point, start: number, isForMarker = false): void {
    const { lastTap } = this;
    this.lastTap = null;
    const isRepeated =
      lastTap !== null && start - lastTap.time <= DOUBLE_TAP_PAUSE && this.isSameSpot(lastTap.point, point);
    let isTap = !this.actions.stopGlide();
    for (const other of this.touches.values()) {
      other.from = other.point;
      if (start - other.start < TOGETHER) isTap = other.isTap = false;
    }
    this.touches.set(finger, { start, from: point, point, isTap, isRepeated, isForMarker });
  }

  /** Whether two taps are close enough for a double tap. Zooming in on small areas may hit their borders. */
  private isSameSpot(a: Point, b: Point): boolean {
    const apart = distance(a, b);
    return apart <= this.slop || (apart <= DOUBLE_TAP_DISTANCE && this.actions.isSamePlace(a, b));
  }

  move(finger: number, point: Point): void {
    const touch = this.touches.get(finger);
    if (!touch) return;
    touch.point = point;
    if (!this.isStill()) this.abandon();
  }

  /** Whether the fingers have only trembled since the last one came. A pinch may move each of them only a little. */
  isStill(): boolean {
    const ways = Array.from(this.touches.values(), ({ from, point }) => distance(from, point));
    return ways.reduce((sum, way) => sum + way, 0) <= this.slop;
  }

  /** Gives whether the finger has tapped. */
  up(finger: number, point: Point, time: number): boolean {
    const touch = this.touches.get(finger);
    this.touches.delete(finger);
    if (!touch?.isTap || time - touch.start > REST) return false;
    // Whatever else lies on the map while a finger taps only holds the device.
    this.abandon();
    if (touch.isForMarker) return true;
    this.lastTap = { point, time };
    if (touch.isRepeated) this.actions.doubleTap(point, touch.start);
    else this.actions.press(point, touch.start);
    return true;
  }

  /** The system has taken the finger away, for example for a swipe from the edge of the screen. */
  cancel(finger: number): void {
    this.touches.delete(finger);
  }

  reset(): void {
    this.touches.clear();
    this.lastTap = null;
  }

  /** None of the fingers that are on the map taps any more: they move it, or they rest. */
  private abandon(): void {
    for (const touch of this.touches.values()) touch.isTap = false;
  }
}

function distance(a: Point, b: Point): number {
  return Math.hypot(a[0] - b[0], a[1] - b[1]);
}

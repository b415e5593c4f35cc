import type { ReactNode } from 'react';
import type { AnnotationTypes, ResultStatus } from '../enumerations';
import type { Coordinate } from './CoordinateBounds';

/** A local player who gave the same answer as others. */
export interface AnnotationPlayer {
  userId: string;
  username: string;
  /** Metres. */
  distance?: number | null;
}

/** One marker on a map. What its kind shows is set by the factories of `MapUtils`; a bare pin needs no more than three fields. */
export interface MapAnnotation {
  /** A map draws each uuid once. */
  uuid: string;
  type: AnnotationTypes;
  coordinate: Coordinate;
  resultStatus?: ResultStatus;
  locationTitle?: string;
  /** Metres between the answer and the place. */
  distance?: number | null;
  /** A flag of the height that the caller chose, and its width in points. */
  flag?: ReactNode;
  flagWidth?: number;
  players?: readonly AnnotationPlayer[];
  username?: string;
  score?: number;
  /** Pins: the location that the pin offers, or the caller's own word. */
  locationId?: string;
  title?: string;
  customTitle?: string;
}

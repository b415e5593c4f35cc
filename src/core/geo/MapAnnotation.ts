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

/** A marker on a map. `MapUtils` makes the markers of each kind; a plain pin needs only three fields. */
export interface MapAnnotation {
  /** A map shows only one marker with the same uuid. */
  uuid: string;
  type: AnnotationTypes;
  coordinate: Coordinate;
  resultStatus?: ResultStatus;
  locationTitle?: string;
  /** Metres between the answer and the place. */
  distance?: number | null;
  /** A flag and its width in points. */
  flag?: ReactNode;
  flagWidth?: number;
  players?: readonly AnnotationPlayer[];
  username?: string;
  score?: number;
  /** The location that a pin stands for, or another id that the caller knows. */
  locationId?: string;
  title?: string;
  customTitle?: string;
}

import type { ResultStatus } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

/** One answered location of a finished round, as results maps show it. */
export interface ResultsLocation {
  /** Unique within its list. */
  uuid: string;
  location: QVStaticLocation;
  /** The category in which the location was asked for. */
  category?: QVStaticCategory | null;
  /** Missing when the answer was revealed. */
  resultStatus?: ResultStatus | null;
  /** Metres. */
  distance?: number | null;
}

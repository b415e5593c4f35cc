/** A finished run of an arcade mode. The modes keep their last three, the newest first. */
export interface RunRecord {
  score: number;
  /** Countries finished, and how many of them were answered right. */
  locations: number;
  countriesCleared: number;
  isBest: boolean;
  /** ISO 8601, UTC. */
  date: string;
}

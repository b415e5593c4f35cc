/** A finished run of a quick game. The last three are stored, the newest first. */
export interface RunRecord {
  score: number;
  /** How many countries were asked, and how many of them the player found. */
  locations: number;
  countriesCleared: number;
  isBest: boolean;
  /** ISO 8601, UTC. */
  date: string;
}

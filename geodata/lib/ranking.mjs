/**
 * Makes the scores of a list unique without changing its order: of equal ones, later entries get a little less. Levels
 * and the order of answers depend on the scores.
 */
export function spreadScores(entries, scoreOf) {
  const order = entries.map((entry) => ({ entry, score: scoreOf(entry) })).sort((a, b) => b.score - a.score);
  const result = new Map();
  let last = Number.POSITIVE_INFINITY;
  for (const { entry, score } of order) {
    last = Math.min(score, last - 0.01);
    result.set(entry, Math.round(last * 100) / 100);
  }
  return result;
}

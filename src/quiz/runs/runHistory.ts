import type { SettingKey } from '@/core/settings/AppSettings';
import type { RunRecord } from '@/core/settings/RunRecord';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { today } from '@/platform/clock';

/** The number of runs that are stored for each mode. */
export const MAX_RUNS = 3;

/** The modes that store their runs, as their settings are named. */
type RecordedMode = {
  [Key in SettingKey]: Key extends `${infer Mode}_RUNS` ? Mode : never;
}[SettingKey];

/** Adds a run in front of the older ones. */
export function prependRun(runs: readonly RunRecord[], run: RunRecord): RunRecord[] {
  return [run, ...runs].slice(0, MAX_RUNS);
}

export function computeBest(runs: readonly Pick<RunRecord, 'score'>[]): number {
  return runs.reduce((best, { score }) => Math.max(best, score || 0), 0);
}

/** Stores a finished run, given by its rounds. Its score is their sum unless another one is passed. */
export function recordRun(
  mode: RecordedMode,
  rounds: readonly { points: number; correct: boolean }[],
  score = rounds.reduce((sum, { points }) => sum + points, 0),
): void {
  const runs = SettingsManager.getValue(`${mode}_RUNS`) ?? [];
  // If the stored best score was lost, the stored runs may still contain it.
  const best = Math.max(SettingsManager.getValue(`${mode}_BEST`) || 0, computeBest(runs));
  const run: RunRecord = {
    score,
    locations: rounds.length,
    countriesCleared: rounds.filter(({ correct }) => correct).length,
    isBest: score > best,
    date: today().toISOString(),
  };
  void SettingsManager.setValue(`${mode}_RUNS`, prependRun(runs, run));
  void SettingsManager.setValue(`${mode}_BEST`, Math.max(best, score));
}

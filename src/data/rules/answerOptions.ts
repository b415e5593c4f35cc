import type { Shuffle } from './learnBatch';

/** Metres. A place nearer than this to the right answer would be as good an answer, so it is no option. */
const TOO_NEAR = 25_000;
const FAR_ENOUGH = 50_000;

export type OptionKind = 'choice' | 'pins' | 'expertPins';

/** How many options a question shows, and among how many of the nearest candidates they are drawn. */
const AMOUNTS: Record<OptionKind, { count: number; nearest: number }> = {
  choice: { count: 3, nearest: 6 },
  pins: { count: 9, nearest: Number.POSITIVE_INFINITY },
  expertPins: { count: 29, nearest: 29 },
};

/** Chooses the wrong answers that stand beside the right one. There may be fewer than wanted. */
export function chooseAnswerOptions<Candidate extends { distance: number }>(
  candidates: readonly Candidate[],
  kind: OptionKind,
  shuffle: Shuffle,
): Candidate[] {
  const { count, nearest } = AMOUNTS[kind];
  const far = candidates.filter((candidate) => candidate.distance > FAR_ENOUGH);
  const source = far.length >= count ? far : candidates.filter((candidate) => candidate.distance > TOO_NEAR);
  const byDistance = source.toSorted((a, b) => a.distance - b.distance);
  return shuffle(byDistance.slice(0, nearest)).slice(0, count);
}

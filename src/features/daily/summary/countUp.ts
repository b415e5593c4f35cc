// Times in ms. The total is counted up question by question, each with a sound, its square and its part of the bar.
export const COUNT_START = 500;
export const STEP = 700;
export const RISE = 350;
const PLAIN_LENGTH = 3500;

/** The total to show `elapsed` ms after the summary has appeared. At the end it is exact. */
export function getShownTotal(scores: readonly number[], total: number, elapsed: number): number {
  const time = elapsed - COUNT_START;
  if (time < 0) return 0;
  if (scores.length === 0) return Math.round(total * Math.min(1, time / PLAIN_LENGTH));
  if (time >= STEP * scores.length) return total;
  const sum = scores.reduce((all, score) => all + score, 0);
  const share = (count: number) =>
    sum > 0 ? scores.slice(0, count).reduce((all, score) => all + score, 0) / sum : count / scores.length;
  const question = Math.floor(time / STEP);
  const [from, to] = [share(question) * total, share(question + 1) * total];
  return Math.round(from + (to - from) * Math.min(1, (time - question * STEP) / RISE));
}

export const getCountLength = (questions: number) =>
  COUNT_START + (questions > 0 ? STEP * questions : PLAIN_LENGTH);

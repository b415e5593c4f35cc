/** A measured value beside its reference: the minimum for the same job, or a limit. */
export type Figure = [what: string, value: number, reference: string, referenceValue: number, unit?: string];

/**
 * Prints one of several rounds, the one that other programs disturbed least: that with the shortest time or the most
 * frames.
 */
export function report(title: string, rounds: readonly Figure[][]): void {
  console.log(`\n${title}`);
  rounds[0].forEach(([what, , reference, , unit = 'ms'], row) => {
    const choose = unit === 'ms' ? Math.min : Math.max;
    const [value, referenceValue] = [1, 3].map((column) =>
      choose(...rounds.map((figures) => Number(figures[row][column]))),
    );
    const write = (number: number) => `${number.toFixed(1).padStart(8)} ${unit}`;
    const ratio = referenceValue > 0 ? `${(value / referenceValue).toFixed(2)} x` : '';
    console.log(
      `${what.padEnd(48)}${write(value)}${ratio.padStart(10)}${reference && `${write(referenceValue)}  ${reference}`}`,
    );
  });
}

export function median(values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1];
}

// Measures what a player loses when the browser is killed while answers are given and best scores are beaten.
import { spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { availableParallelism, tmpdir } from 'node:os';
import { callerOf, serveModules } from '../../modules';
import { killBrowser, openBrowser } from '../ownBrowser';
import type { Figure } from '../report';
import type * as Round from './round';

const KILLS = Number(process.env.KILLS ?? 20);
/** The longest time that a player answers before the browser is killed, ms. */
const LONGEST = 3000;

const run = callerOf<typeof Round>('tests/bench/kill/round.ts');

/**
 * Returns the age of the oldest lost answer and of the oldest lost best score, on an idle and on an overloaded machine.
 */
export async function measureKills(): Promise<Figure[]> {
  const server = await serveModules();
  const quiet = await killOften(server.address);
  const others = Array.from({ length: 2 * availableParallelism() }, () =>
    spawn(process.execPath, ['-e', 'for (;;);']),
  );
  const busy = await killOften(server.address).finally(() => {
    for (const other of others) other.kill();
  });
  await server.close();
  return [...describe('in quiet', quiet), ...describe('under load', busy)];
}

/** A list of things that were done in order. After each kill it is compared with what was stored. */
class Ledger {
  /** When each thing was done that has to be stored, ms since 1970. */
  private readonly done: number[] = [];
  /** The age of each lost thing when the browser was killed, ms. */
  private readonly lost: number[] = [];

  add(time: number): void {
    this.done.push(time);
  }

  compare(kept: number, killed: number): void {
    this.lost.push(...this.done.splice(kept).map((time) => killed - time));
    // Some were stored, but the browser was killed before it could report them.
    while (this.done.length < kept) this.done.push(killed);
  }

  describe(when: string, what: string): Figure[] {
    const all = this.done.length + this.lost.length;
    return [
      [`${when}: age of the oldest lost ${what}`, Math.max(0, ...this.lost), 'limit', 100],
      [`${when}: ${what}s lost in ${KILLS} kills`, this.lost.length, 'all of them', all, ''],
    ];
  }
}

interface Outcome {
  answers: Ledger;
  earned: Ledger;
}

const describe = (when: string, { answers, earned }: Outcome): Figure[] => [
  ...answers.describe(when, 'answer'),
  ...earned.describe(when, 'best'),
];

/** Plays with one profile, whose browser is killed again and again. */
async function killOften(address: string): Promise<Outcome> {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-`);
  const answers = new Ledger();
  const earned = new Ledger();
  let killed = 0;
  for (let kills = 0; kills <= KILLS; kills++) {
    const browser = await openBrowser(folder, ['about:blank']);
    try {
      const page = await (await browser.connect()).contexts()[0].newPage();
      await page.exposeFunction('tellAnswer', (time: number) => {
        answers.add(time);
        earned.add(time);
      });
      await page.goto(address);
      const kept = await run(page, 'openProgress');
      answers.compare(kept.answers, killed);
      earned.compare(kept.earned, killed);
      if (kills < KILLS) {
        await run(page, 'play');
        await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST));
      }
    } finally {
      killed = Date.now();
      await killBrowser(browser);
    }
  }
  await rm(folder, { recursive: true, maxRetries: 5 });
  return { answers, earned };
}

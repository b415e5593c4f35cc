// Measures what a player loses when the browser is killed while answers are given and best scores are beaten.
import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { availableParallelism, tmpdir } from 'node:os';
import { createInterface } from 'node:readline';
import { chromium, type Page } from '@playwright/test';
import { launchOptions } from '../../chromium';
import { callerOf, serveModules } from '../../modules';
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
    const { process: browser, page } = await open(folder);
    try {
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
      await kill(browser);
    }
  }
  await rm(folder, { recursive: true, maxRetries: 5 });
  return { answers, earned };
}

/** Starts a browser in a process group of its own, so that all its processes can be killed at once. */
async function open(folder: string): Promise<{ process: ChildProcess; page: Page }> {
  const browser = spawn(
    launchOptions.executablePath ?? chromium.executablePath(),
    ['--headless', '--no-sandbox', '--remote-debugging-port=0', `--user-data-dir=${folder}`, 'about:blank'],
    { detached: true, stdio: ['ignore', 'ignore', 'pipe'] },
  );
  for await (const line of createInterface({ input: browser.stderr })) {
    const [address] = line.match(/ws:\S+/) ?? [];
    if (!address) continue;
    const connection = await chromium.connectOverCDP(address);
    return { process: browser, page: await connection.contexts()[0].newPage() };
  }
  throw new Error('The browser did not start.');
}

async function kill(browser: ChildProcess): Promise<void> {
  const ended = new Promise((resolve) => browser.once('exit', resolve));
  process.kill(-(browser.pid ?? 0), 'SIGKILL');
  await ended;
}

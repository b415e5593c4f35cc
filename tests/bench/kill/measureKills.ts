// What a player loses when the browser ends without a word while answers are given.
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
/** The longest time that a player answers before the end, ms. */
const LONGEST = 3000;

const run = callerOf<typeof Round>('tests/bench/kill/round.ts');

/** The age of the oldest answer that was lost, in quiet and while the processors have more than enough to do. */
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

interface Outcome {
  answers: number;
  /** How old each lost answer was at the end, ms. */
  lost: number[];
}

const describe = (when: string, { answers, lost }: Outcome): Figure[] => [
  [`${when}: age of the oldest lost answer`, Math.max(0, ...lost), 'limit', 100],
  [`${when}: answers lost in ${KILLS} kills`, lost.length, 'answers given', answers, ''],
];

/** One player, whose browser is killed again and again. */
async function killOften(address: string): Promise<Outcome> {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-`);
  const lost: number[] = [];
  /** When the answers were confirmed that must be there, ms since 1970. */
  const given: number[] = [];
  let killed = 0;
  for (let kills = 0; kills <= KILLS; kills++) {
    const { process: browser, page } = await open(folder);
    try {
      await page.exposeFunction('tellAnswer', (time: number) => void given.push(time));
      await page.goto(address);
      const kept = await run(page, 'openProgress');
      lost.push(...given.splice(kept).map((time) => killed - time));
      // Some were stored, though nobody heard of them.
      while (given.length < kept) given.push(killed);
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
  return { answers: given.length + lost.length, lost };
}

/** A browser of our own: all its processes can be ended at once. */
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

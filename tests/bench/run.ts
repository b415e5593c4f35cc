// Runs every *.page.ts of this folder in Chromium with a phone-sized window: npm run bench [name]
import { readdirSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { callerOf, serveModules } from '../modules';

/** What a module's `run` gives: our time beside the least that the same job can cost. */
type Figure = [what: string, ms: number, reference: string, referenceMs: number];

const ROUNDS = 5;

const wanted = process.argv[2] ?? '';
const server = await serveModules();
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

for (const file of readdirSync(import.meta.dirname).filter((name) => name.endsWith('.page.ts'))) {
  if (!file.startsWith(wanted)) continue;
  const run = callerOf<{ run(): Promise<Figure[]> }>(`tests/bench/${file}`);
  const rounds: Figure[][] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    await page.goto(server.address);
    rounds.push(await run(page, 'run'));
    await page.close();
  }
  console.log(`\n${file.replace('.page.ts', '')}`);
  rounds[0].forEach(([what, , reference], row) => {
    const [ms, referenceMs] = [1, 3].map((column) =>
      median(rounds.map((figures) => Number(figures[row][column]))),
    );
    const ratio = referenceMs > 0 ? `${(ms / referenceMs).toFixed(2)} x` : '';
    const beside = reference && `${referenceMs.toFixed(1).padStart(8)} ms  ${reference}`;
    console.log(`${what.padEnd(48)}${ms.toFixed(1).padStart(8)} ms${ratio.padStart(10)}${beside}`);
  });
}

await browser.close();
await server.close();

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[values.length >> 1];
}

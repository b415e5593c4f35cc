// A process of its own. It stops all pages of a browser for most of the time, workers included, so that all they do takes so
// many times as long. The browser's own tools slow only the main thread.
import { readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';

/** How long the pages run between two stops, ms. */
const SLICE = 4;

const [browser, slowness] = process.argv.slice(2).map(Number);

/** Processes may end at any moment. */
const read = (path: string) => {
  try {
    return readFileSync(`/proc/${path}`, 'utf8');
  } catch {
    return '';
  }
};

function* findPages(parent: number): Generator<number> {
  for (const child of read(`${parent}/task/${parent}/children`).split(' ').filter(Boolean).map(Number)) {
    if (read(`${child}/cmdline`).includes('--type=renderer')) yield child;
    else yield* findPages(child);
  }
}

function send(signal: NodeJS.Signals) {
  for (const page of findPages(browser)) {
    try {
      process.kill(page, signal);
    } catch {
      // This page has been closed.
    }
  }
}

let isWanted = slowness > 1;
process.once('disconnect', () => {
  isWanted = false;
});

let last = performance.now();
const sinceLast = () => {
  const now = performance.now();
  const time = now - last;
  last = now;
  return time;
};
// Timers are late now and then. The sums make up for it.
let [ran, stood] = [0, 0];
while (isWanted) {
  await wait(SLICE);
  send('SIGSTOP');
  ran += sinceLast();
  await wait(Math.max(1, (slowness - 1) * ran - stood));
  send('SIGCONT');
  stood += sinceLast();
}

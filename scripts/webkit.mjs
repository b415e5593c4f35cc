import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { freePort, installPackages, ROOT } from './steps.mjs';

const DRIVER = '/usr/bin/WebKitWebDriver';
const XVFB = '/usr/bin/xvfb-run';
const isInstalled = () => existsSync(DRIVER) && existsSync(XVFB);

/** Draws in software, and without the sandbox, which doesn't start for root. */
const ENVIRONMENT = {
  LIBGL_ALWAYS_SOFTWARE: '1',
  WEBKIT_DISABLE_DMABUF_RENDERER: '1',
  ...(process.getuid?.() === 0 && { WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' }),
};

/** How long to wait for anything on a busy machine, in milliseconds. */
const PATIENCE = 120_000;

/**
 * The buttons that a new player presses, by test identifier, with the element that must appear then. Without one, the
 * pressed button must disappear.
 */
const ROUND = [
  ['FIRST_LAUNCH_NAME_RANDOM', 'HOME_VIEW'],
  ['HOME_TILE_learn', 'GAME_TYPE'],
  ['GAME_TYPE', 'GAME_TYPE_OPTIONS'],
  ['GAME_TYPE_OPTIONS'],
  ['BUTTON_START_dashboard', 'OPTIONS_VIEW_BUTTON_CORRECT'],
  ['OPTIONS_VIEW_BUTTON_CORRECT', 'BUTTON_NEXT'],
  ['BUTTON_CLOSE', 'BUTTON_CLOSE_RESULTS'],
];

/** The app takes quick presses on one spot for one, so the next press waits for longer than that, in milliseconds. */
const PAUSE = 600;

async function until(condition, what) {
  const end = Date.now() + PATIENCE;
  while (!(await condition().catch(() => false))) {
    if (Date.now() > end) throw new Error(`WebKit: ${what}`);
    await wait(PAUSE);
  }
}

/** Opens a browser window and returns the function that sends commands to it. */
async function openSession(driver) {
  const send = async (method, path, body) => {
    const answer = await fetch(`${driver}/session${path}`, {
      method,
      body: body && JSON.stringify(body),
      signal: AbortSignal.timeout(PATIENCE),
    });
    const { value } = await answer.json();
    if (!answer.ok) throw new Error(value.message);
    return value;
  };
  const { sessionId } = await send('POST', '', { capabilities: {} });
  return (method, path, body) => send(method, `/${sessionId}${path}`, body);
}

async function playRound(send, address) {
  await send('POST', '/url', { url: address });
  const find = async (id) => {
    const found = await send('POST', '/elements', { using: 'css selector', value: `[data-testid="${id}"]` });
    return found.flatMap(Object.values)[0];
  };
  for (const [button, next] of ROUND) {
    await until(() => find(button), `${button} doesn't appear`);
    const isDone = async () => (next ? !!(await find(next)) : !(await find(button)));
    const press = async () => send('POST', `/element/${await find(button)}/click`, {});
    const what = `${button} ${next ? `doesn't lead to ${next}` : 'stays'}`;
    await until(async () => (await isDone()) || void (await press()), what);
    console.log(button);
  }
}

/**
 * Plays one round in a real WebKit, and once more if that fails: like the other journeys it is drawn in software. If WebKit
 * can't be installed, this prints a notice and tests nothing.
 */
export async function playInWebKit() {
  if (!isInstalled()) installPackages('webkit2gtk-driver', 'xvfb');
  if (!isInstalled())
    return console.log('Skipped: install webkit2gtk-driver and xvfb to play a round in WebKit.');
  await openAndPlay().catch((error) => {
    console.log(`${error.message}. Once more:`);
    return openAndPlay();
  });
}

/** Starts a server, a driver and a browser for one round. */
async function openAndPlay() {
  const [port, driverPort] = [await freePort(), await freePort()];
  const start = (command, args, env) =>
    spawn(command, args, { cwd: ROOT, detached: true, stdio: 'ignore', env: { ...process.env, ...env } });
  const children = [
    start('node_modules/.bin/tsx', ['server/main.ts'], { PORT: port, DATA_FOLDER: ':memory:' }),
    start(XVFB, ['-a', DRIVER, `--port=${driverPort}`], ENVIRONMENT),
  ];
  const [address, driver] = [`http://localhost:${port}/`, `http://127.0.0.1:${driverPort}`];
  try {
    await until(async () => (await fetch(address)).ok, 'the server is missing');
    await until(async () => (await fetch(`${driver}/status`)).ok, 'the driver is missing');
    const send = await openSession(driver);
    await playRound(send, address);
    await send('DELETE', '');
  } finally {
    for (const { pid } of children) process.kill(-pid);
  }
}

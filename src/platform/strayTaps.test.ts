// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ignoreStrayTaps } from './strayTaps';

const TAP = ['pointerdown', 'pointerup', 'click'];

function dispatch(target: Element | null, type: string, time: number, clientX = 0, pointerId = 1) {
  const isPrimary = pointerId === 1;
  const how = { bubbles: true, cancelable: true, isPrimary, pointerId, detail: 1, clientX };
  const event = new PointerEvent(type, how);
  Object.defineProperty(event, 'timeStamp', { value: time });
  target?.dispatchEvent(event);
}

let stop = () => {};
afterEach(() => stop());

/** Taps repeatedly on a button that disappears after the first tap. Gives what the taps have pressed. */
function tapAgain({ pause = 100, away = 0, stays = false, taps = 2 }) {
  document.body.innerHTML = '<button id="first"><i></i></button><button id="second"></button>';
  stop = ignoreStrayTaps();
  const pressed: string[] = [];
  const tap = (selector: string, time: number, x: number) => {
    const target = document.querySelector(selector);
    for (const type of TAP) dispatch(target, type, time, x);
  };
  for (const button of document.querySelectorAll('button'))
    button.addEventListener('click', () => pressed.push(button.id));
  tap('#first', 1000, 50);
  for (let i = 1; i < taps; i++) tap(stays ? '#first i' : '#second', 1000 + i * pause, 50 + away);
  return pressed;
}

test.each([
  ['what was covered takes no second tap', {}, ['first']],
  ['what stays there does', { stays: true }, ['first', 'first']],
  ['a later tap counts', { pause: 320 }, ['first', 'second']],
  ['so does one beside it', { away: 45 }, ['first', 'second']],
  ['whoever goes on tapping means what is there now', { taps: 3 }, ['first', 'second']],
])('%s', (_, taps, pressed) => expect(tapAgain(taps)).toEqual(pressed));

/** Browsers send clicks only for a finger that is alone on the screen. */
test.each([
  ['presses what it taps', 0, 30, 1],
  ['doesn’t press what it drags', 20, 30, 0],
  ['doesn’t press what it rests on', 0, 1600, 0],
])('a finger beside a resting one %s', (_, slides, stays, times) => {
  document.body.innerHTML = '<p></p><button></button>';
  stop = ignoreStrayTaps();
  const button = document.querySelector('button');
  const onClick = vi.fn();
  button?.addEventListener('click', onClick);
  dispatch(document.querySelector('p'), 'pointerdown', 1000, 300);
  dispatch(button, 'pointerdown', 2000, 0, 2);
  dispatch(button, 'pointerup', 2000 + stays, slides, 2);
  // A browser that sends one nevertheless presses only once.
  dispatch(button, 'click', 2000 + stays, slides, 2);
  expect(onClick).toHaveBeenCalledTimes(times);
});

const BUTTON = '<button aria-label="Go"><b>Go on</b> <i>5</i></button>';
const DISABLED = BUTTON.replace('>', ' disabled>');
const appear = () => document.body.insertAdjacentHTML('beforeend', BUTTON);
const change = (run: (button: HTMLButtonElement) => void) => () => {
  const button = document.querySelector('button');
  if (button) run(button);
};
const write = (selector: string, text: string) =>
  change((button) => {
    const node = button.querySelector(selector)?.firstChild;
    if (node) node.nodeValue = text;
  });

let time = 10_000;
// A busy machine may stand still between the moment at which something is seen and the test's next look at the clock.
beforeEach(() => void vi.spyOn(performance, 'now').mockImplementation(() => time));

/** Waits until the app has noticed a change and drawn it. Gives the time. */
async function draw(): Promise<number> {
  time += 16;
  // The app asks for its frame only after the change, so the first one may come before that.
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  await new Promise((resolve) => setTimeout(resolve));
  return time;
}

/** Taps the button at a certain time and place. Gives whether that has pressed it. */
function press(time: number, x = 0): boolean {
  const button = document.querySelector('button');
  const onClick = vi.fn();
  button?.addEventListener('click', onClick);
  for (const type of TAP) dispatch(button, type, time, x);
  button?.removeEventListener('click', onClick);
  return onClick.mock.calls.length > 0;
}

/** What is there at first, what happens then by itself, and whether a tap after so many ms presses the button. */
test.each([
  ['what has just appeared', '', appear, 250, false],
  ['what has been there for a moment', '', appear, 330, true],
  ['what lies in something new', '', () => (document.body.innerHTML = `<p>${BUTTON}</p>`), 250, false],
  ['a button with another text', BUTTON, write('b', 'Delete'), 250, false],
  ['a button that counts', BUTTON, write('i', '4'), 50, true],
  [
    'an icon that means something else',
    BUTTON,
    change((it) => it.setAttribute('aria-label', 'Confirm')),
    250,
    false,
  ],
  ['a button that couldn’t be pressed', DISABLED, change((it) => (it.disabled = false)), 250, false],
  ['a button that something was added to', BUTTON, change((it) => it.append('!')), 50, true],
])('%s', async (_, before, happen, pause, isPressed) => {
  document.body.innerHTML = before;
  stop = ignoreStrayTaps();
  // The touches of the test before have called nothing here.
  await draw();
  happen();
  expect(press((await draw()) + pause)).toBe(isPressed);
  // Screen readers can press at any time.
  const onClick = vi.fn();
  document.querySelector('button')?.addEventListener('click', onClick);
  document.querySelector('button')?.click();
  expect(onClick).toHaveBeenCalledOnce();
});

/** A touch calls a button. Another one begins so many ms after that is drawn, and so far away from the first. */
test.each([
  ['at once', 1, 100, '', true],
  ['by a touch that began before', -1, 100, '', false],
  ['soon under the first touch', 290, 0, '', false],
  ['later under the first touch', 310, 0, '', true],
  ['before its question can have been read', 290, 100, 'data-answers', false],
])('what a touch has called is pressed %s: %5$s', async (_, pause, away, attribute, isPressed) => {
  document.body.innerHTML = `<p></p><div ${attribute}></div>`;
  stop = ignoreStrayTaps();
  for (const type of TAP) dispatch(document.querySelector('p'), type, time - 1000, 0);
  document.querySelector('div')?.insertAdjacentHTML('beforeend', BUTTON);
  await Promise.resolve();
  expect(press((await draw()) + pause, away)).toBe(isPressed);
});

test('a button that changes under the finger isn’t pressed', async () => {
  document.body.innerHTML = BUTTON;
  stop = ignoreStrayTaps();
  const button = document.querySelector('button');
  const onClick = vi.fn();
  button?.addEventListener('click', onClick);
  const now = performance.now();
  dispatch(button, 'pointerdown', now);
  write('b', 'Delete')();
  await draw();
  dispatch(button, 'pointerup', now + 60);
  dispatch(button, 'click', now + 60);
  expect(onClick).not.toHaveBeenCalled();
});

test.each([
  [250, true],
  [330, false],
])('Enter on a button that appeared %i ms ago is ignored: %s', async (age, isIgnored) => {
  document.body.innerHTML = '';
  stop = ignoreStrayTaps();
  appear();
  const now = await draw();
  const event = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
  Object.defineProperty(event, 'timeStamp', { value: now + age });
  document.querySelector('button')?.dispatchEvent(event);
  expect(event.defaultPrevented).toBe(isIgnored);
});

// @vitest-environment happy-dom
import { afterEach, expect, test } from 'vitest';
import { ignoreStrayTaps } from './strayTaps';

let stop = () => {};
afterEach(() => stop());

/** Two taps on a button that goes away with the first, and what they press. */
function tapTwice({ pause = 100, away = 0, stays = false }) {
  document.body.innerHTML = '<button id="first"><i></i></button><button id="second"></button>';
  stop = ignoreStrayTaps();
  const pressed: string[] = [];
  const tap = (selector: string, time: number, x: number) => {
    const target = document.querySelector(selector);
    for (const type of ['pointerdown', 'pointerup', 'click']) {
      const event = new PointerEvent(type, { bubbles: true, cancelable: true, isPrimary: true, clientX: x });
      Object.defineProperty(event, 'timeStamp', { value: time });
      target?.dispatchEvent(event);
    }
  };
  for (const button of document.querySelectorAll('button'))
    button.addEventListener('click', () => pressed.push(button.id));
  tap('#first', 1000, 50);
  tap(stays ? '#first i' : '#second', 1000 + pause, 50 + away);
  return pressed;
}

test.each([
  ['what has just come under the finger takes no second tap', {}, ['first']],
  ['what stays there does', { stays: true }, ['first', 'first']],
  ['a later tap counts', { pause: 320 }, ['first', 'second']],
  ['so does one beside it', { away: 45 }, ['first', 'second']],
])('%s', (_, taps, pressed) => expect(tapTwice(taps)).toEqual(pressed));

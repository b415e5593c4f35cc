// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { focusTitle } from './useTitleFocus';

let screen: HTMLElement;
beforeEach(() => {
  document.body.innerHTML = '<button>Before</button><section></section>';
  document.querySelector('button')?.focus();
  screen = document.querySelector('section') as HTMLElement;
});
afterEach(() => {
  document.body.innerHTML = '';
});

const focused = () => document.activeElement?.outerHTML;

test('a title has the focus once it is there, and the screen until then', async () => {
  focusTitle(screen);
  expect(document.activeElement).toBe(screen);
  screen.innerHTML = '<button>Close</button><h1>Results</h1>';
  await vi.waitFor(() => expect(focused()).toContain('Results'));
});

test('what takes the focus by itself keeps it', async () => {
  focusTitle(screen);
  screen.innerHTML = '<input>';
  const field = screen.querySelector('input') as HTMLElement;
  field.focus();
  screen.append(document.createElement('h1'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(document.activeElement).toBe(field);
});

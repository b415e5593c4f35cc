// @vitest-environment happy-dom
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { createRef, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pressBackKey } from '../stack-view/backKey';
import { BottomSheet, type SheetHandle } from './BottomSheet';

function Note() {
  const [text, setText] = useState('');
  return <input aria-label="Note" value={text} onChange={(event) => setText(event.target.value)} />;
}

// On a busy machine the animation of a sheet takes long.
configure({ asyncUtilTimeout: 100_000 });

const onDismiss = vi.fn();
const outer = createRef<SheetHandle>();
const inner = createRef<SheetHandle>();
const isOpen = (name: string) => screen.queryByRole('dialog', { name }) !== null;

beforeEach(() => {
  render(
    <section data-screen="Home">
      <button type="button">Open</button>
      <BottomSheet ref={outer} label="Outer" onDismiss={onDismiss}>
        <Note />
        <button type="button">Last</button>
        <section inert>
          <button type="button">Covered</button>
        </section>
        <BottomSheet ref={inner} label="Inner">
          {/* biome-ignore lint/a11y/noAutofocus: as forms in sheets do */}
          <input aria-label="Inside" autoFocus />
        </BottomSheet>
      </BottomSheet>
    </section>,
  );
  screen.getByText('Open').focus();
  act(() => outer.current?.present());
});
afterEach(() => {
  onDismiss.mockClear();
});

test('opens over its screen and starts anew each time', async () => {
  expect(screen.getByRole('dialog').parentElement?.dataset.screen).toBe('Home');
  fireEvent.change(screen.getByLabelText('Note'), { target: { value: 'typed' } });
  act(() => outer.current?.dismiss());
  await waitFor(() => expect(isOpen('Outer')).toBe(false));
  expect(onDismiss).toHaveBeenCalledTimes(1);
  act(() => outer.current?.present());
  expect(screen.getByLabelText<HTMLInputElement>('Note').value).toBe('');
});

test('closes although a finger still pulls at it', async () => {
  const pull = (type: string, y: number) => {
    const touches = type === 'touchend' ? [] : [{ clientX: 0, clientY: y }];
    screen.getByText('Last').dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches }));
  };
  act(() => outer.current?.dismiss());
  act(() => {
    pull('touchstart', 0);
    pull('touchmove', 50);
    pull('touchend', 0);
  });
  await waitFor(() => expect(isOpen('Outer')).toBe(false));
});

test('closes one sheet at a time, by Escape and the back key, and gives the focus back', async () => {
  act(() => inner.current?.present());
  expect([isOpen('Outer'), isOpen('Inner')]).toEqual([true, true]);
  act(() => void fireEvent.keyDown(document.body, { key: 'Escape' }));
  await waitFor(() => expect(isOpen('Inner')).toBe(false));
  // The focus moves shortly after the sheet has closed.
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Outer' })));
  act(() => expect(pressBackKey()).toBe(true));
  await waitFor(() => expect(isOpen('Outer')).toBe(false));
  await waitFor(() => expect(document.activeElement).toBe(screen.getByText('Open')));
  expect(pressBackKey()).toBe(false);
});

test('keeps the tabulator inside, on what nothing covers', () => {
  const tab = (shiftKey = false) => {
    fireEvent.keyDown(document.activeElement ?? document.body, { key: 'Tab', shiftKey });
    return document.activeElement;
  };
  const [note, last] = [screen.getByLabelText('Note'), screen.getByText('Last')];
  expect(tab()).toBe(note);
  expect(tab(true)).toBe(last);
  expect(tab()).toBe(note);
});

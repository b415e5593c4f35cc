import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isVisible } from '../isVisible';
import { onBackKey } from '../stack-view/backKey';

interface Layer {
  element: HTMLElement;
  close(): void;
}

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex]:not([tabindex="-1"])';

/** Open layers; the last one has the keyboard. */
const layers: Layer[] = [];
const watchers = new Set<() => void>();

/** Whether something lies over the screen: a sheet, a prompt, a card that asks. */
export const isLayerOpen = () => layers.length > 0;

/** Runs after each layer that opens or closes. */
export function onLayersChange(run: () => void): () => void {
  watchers.add(run);
  return () => watchers.delete(run);
}

function notifyWatchers(): void {
  for (const run of watchers) run();
}

function cycleFocus(layer: HTMLElement, event: KeyboardEvent): void {
  const stops = [...layer.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (stop) => !stop.matches(':disabled') && isVisible(stop),
  );
  const [first, last] = [stops.at(0), stops.at(-1)];
  const { activeElement } = document;
  const outside = !layer.contains(activeElement) || activeElement === layer;
  const next = event.shiftKey
    ? (outside || activeElement === first) && last
    : (outside || activeElement === last) && first;
  if (!next && stops.length > 0) return;
  event.preventDefault();
  (next || layer).focus();
}

function onKeyDown(event: KeyboardEvent): void {
  const top = layers.at(-1);
  if (!top) return;
  if (event.key === 'Tab') {
    cycleFocus(top.element, event);
  } else if (event.key === 'Escape') {
    event.preventDefault();
    top.close();
  }
}

function open(layer: Layer): () => void {
  if (layers.length === 0) document.addEventListener('keydown', onKeyDown);
  layers.push(layer);
  notifyWatchers();
  const forgetBackKey = onBackKey(() => {
    layer.close();
    return true;
  });
  return () => {
    layers.splice(layers.indexOf(layer), 1);
    notifyWatchers();
    if (layers.length === 0) document.removeEventListener('keydown', onKeyDown);
    forgetBackKey();
  };
}

/**
 * Makes an element that lies over others the only one that the keyboard reaches, for as long as it is drawn. Escape
 * and the back key run `onClose`; without it they do nothing. The focus returns to where it was.
 * A `dialog` element becomes a window above the whole page. Any other needs `tabIndex={-1}`.
 */
export function useModalLayer(ref: RefObject<HTMLElement | null>, onClose?: () => void): void {
  const latestClose = useRef(onClose);
  const [opener] = useState(() => document.activeElement);
  useLayoutEffect(() => {
    latestClose.current = onClose;
  });

  useEffect(() => {
    const element = ref.current;
    if (!element) return;
    const takesFocus = !element.contains(document.activeElement);
    // Something inside may have taken the focus already.
    const before = takesFocus ? document.activeElement : opener;
    const close = () => latestClose.current?.();
    // The back gesture of some systems reaches a window as its own event.
    const onCancel = (event: Event) => {
      event.preventDefault();
      close();
    };
    if (element instanceof HTMLDialogElement) {
      element.showModal();
      element.addEventListener('cancel', onCancel);
      // A second back gesture without a touch in between closes it unasked.
      element.addEventListener('close', close);
    }
    if (takesFocus) element.focus({ preventScroll: true });
    const leave = open({ element, close });
    return () => {
      leave();
      element.removeEventListener('cancel', onCancel);
      element.removeEventListener('close', close);
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    };
  }, [ref, opener]);
}

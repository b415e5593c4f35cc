import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isVisible } from '../isVisible';
import { onBackKeyInLayer } from '../stack-view/backKey';

interface Layer {
  element: HTMLElement;
  close(): void;
  /** Gets the focus back when the layer has closed. */
  before: Element | null;
}

const FOCUSABLE =
  ':is(a[href], button, input, select, textarea, [tabindex]:not([tabindex="-1"])):not(:disabled)';

/** The open layers. The last one receives the keyboard. */
const layers: Layer[] = [];
const watchers = new Set<() => void>();

/** Whether a sheet, a prompt or another dialog covers the screen. */
export const isLayerOpen = () => layers.length > 0;

/** Whether a layer covers an element. One in the layer itself isn't covered. */
export function isCovered(element: Element): boolean {
  const top = layers.at(-1);
  return top !== undefined && !top.element.contains(element);
}

/** Calls `run` after a layer has opened or closed. */
export function onLayersChange(run: () => void): () => void {
  watchers.add(run);
  return () => watchers.delete(run);
}

function notifyWatchers(): void {
  for (const run of watchers) run();
}

function cycleFocus(layer: HTMLElement, event: KeyboardEvent): void {
  const stops = [...layer.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (stop) => isVisible(stop) && !stop.closest('[inert]'),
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
    // A key that is held down closes only one layer.
    if (!event.repeat) top.close();
  }
}

function open(layer: Layer): () => void {
  if (layers.length === 0) document.addEventListener('keydown', onKeyDown);
  layers.push(layer);
  notifyWatchers();
  const forgetBackKey = onBackKeyInLayer(() => {
    layer.close();
    return true;
  });
  return () => {
    const index = layers.indexOf(layer);
    layers.splice(index, 1);
    if (layers.length === 0) document.removeEventListener('keydown', onKeyDown);
    forgetBackKey();
    returnFocus(layer, layers.at(index));
    notifyWatchers();
  };
}

/** A layer that has opened above the closed one has the focus and gives it back later. */
function returnFocus({ before }: Layer, above: Layer | undefined): void {
  if (!above) {
    if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    return;
  }
  if (!above.before?.isConnected) above.before = before;
  // It can't take the focus while a `dialog` element covers it.
  if (!above.element.contains(document.activeElement)) above.element.focus({ preventScroll: true });
}

/**
 * Limits the keyboard to an element that covers others, as long as it is drawn. Escape and the back key call `onClose`;
 * without it they do nothing. Afterwards the focus returns to where it was. A `dialog` element covers the whole page.
 * Any other element needs `tabIndex={-1}`.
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
    // An element inside may already have the focus.
    const before = takesFocus ? document.activeElement : opener;
    const close = () => latestClose.current?.();
    // Some systems send their back gesture as this event.
    const onCancel = (event: Event) => {
      event.preventDefault();
      close();
    };
    if (element instanceof HTMLDialogElement) {
      element.showModal();
      element.addEventListener('cancel', onCancel);
      // The browser closes the dialog itself after a second back gesture without a touch in between.
      element.addEventListener('close', close);
    }
    if (takesFocus) element.focus({ preventScroll: true });
    const leave = open({ element, close, before });
    return () => {
      element.removeEventListener('cancel', onCancel);
      element.removeEventListener('close', close);
      leave();
    };
  }, [ref, opener]);
}

/**
 * What the window loses at its edges: to the device's rounded corners, camera and home bar (the safe area), and to
 * the on-screen keyboard. Lengths are points.
 */
export interface Edges {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** Differences that come from a sliding address bar and not from a keyboard. */
const NOT_A_KEYBOARD = 60;

const sides = ['top', 'right', 'bottom', 'left'] as const;
let safeArea: Edges = { top: 0, right: 0, bottom: 0, left: 0 };
let safeAreaIsKnown = false;

// Before all others hear of the new size: they are called in the order in which they came.
globalThis.window?.addEventListener('resize', () => {
  safeAreaIsKnown = false;
});

function readSafeArea(): Edges {
  const probe = document.createElement('div');
  const paddings = sides.map((side) => `env(safe-area-inset-${side}, 0px)`).join(' ');
  probe.style.cssText = `position:fixed;visibility:hidden;padding:${paddings}`;
  document.body.append(probe);
  const style = getComputedStyle(probe);
  const points = (length: string) => Number.parseFloat(length) || 0;
  const edges = {
    top: points(style.paddingTop),
    right: points(style.paddingRight),
    bottom: points(style.paddingBottom),
    left: points(style.paddingLeft),
  };
  probe.remove();
  return edges;
}

/** The same object until one of its lengths changes. */
export function getSafeArea(): Edges {
  if (safeAreaIsKnown) return safeArea;
  const edges = readSafeArea();
  if (sides.some((side) => edges[side] !== safeArea[side])) safeArea = edges;
  safeAreaIsKnown = true;
  return safeArea;
}

export function onWindowResize(run: () => void): () => void {
  window.addEventListener('resize', run);
  return () => window.removeEventListener('resize', run);
}

/** 0 while there is no keyboard; a page zoomed by the player has none either. */
export function getKeyboardHeight(): number {
  const view = window.visualViewport;
  if (!view || view.scale > 1.01) return 0;
  const hidden = Math.round(document.documentElement.clientHeight - view.height);
  return hidden > NOT_A_KEYBOARD ? hidden : 0;
}

/** Runs when the keyboard comes, goes or changes its height. */
export function onKeyboardChange(run: () => void): () => void {
  const view = window.visualViewport;
  view?.addEventListener('resize', run);
  return () => view?.removeEventListener('resize', run);
}

export function hideKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}

/**
 * Keeps an element that fills the window within the part that the keyboard leaves, and the focused field in view.
 * The element's style takes the lengths as `--covered-top` and `--covered-bottom`.
 */
export function keepAboveKeyboard(element: HTMLElement): () => void {
  const view = window.visualViewport;
  if (!view) return () => {};
  const follow = () => {
    const height = getKeyboardHeight();
    // Some browsers also push the page up, so that the visible part starts lower.
    const top = height ? Math.round(view.offsetTop) : 0;
    element.style.setProperty('--covered-top', `${top}px`);
    element.style.setProperty('--covered-bottom', `${Math.max(0, height - top)}px`);
    const field = document.activeElement;
    if (height && field && element.contains(field)) field.scrollIntoView({ block: 'nearest' });
  };
  follow();
  view.addEventListener('resize', follow);
  view.addEventListener('scroll', follow);
  return () => {
    view.removeEventListener('resize', follow);
    view.removeEventListener('scroll', follow);
  };
}

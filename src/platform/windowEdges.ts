/**
 * The space at the edges of the window that the device's rounded corners, camera, home bar (the safe area) or on-screen
 * keyboard cover, in points.
 */
export interface Edges {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** A smaller difference comes from the browser's address bar, not from a keyboard. */
const NOT_A_KEYBOARD = 60;

const sides = ['top', 'right', 'bottom', 'left'] as const;
let safeArea: Edges = { top: 0, right: 0, bottom: 0, left: 0 };
let safeAreaIsKnown = false;

// This listener is added first, so all others read the new size.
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

/** Gives the same object until a length changes. */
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

/** Whether the player has enlarged the page with two fingers. */
export const isPageEnlarged = (): boolean => (window.visualViewport?.scale ?? 1) > 1.01;

/** Gives 0 without a keyboard, and also while the page is enlarged. */
export function getKeyboardHeight(): number {
  const view = window.visualViewport;
  if (!view || isPageEnlarged()) return 0;
  const hidden = Math.round(document.documentElement.clientHeight - view.height);
  return hidden > NOT_A_KEYBOARD ? hidden : 0;
}

/** Calls `run` when the keyboard appears, disappears or changes its height, and when the page is enlarged. */
export function onKeyboardChange(run: () => void): () => void {
  const view = window.visualViewport;
  view?.addEventListener('resize', run);
  return () => view?.removeEventListener('resize', run);
}

export function hideKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}

/**
 * Keeps an element that fills the window above the keyboard, with the focused field visible. Its style can use the
 * lengths as `--covered-top` and `--covered-bottom`.
 */
export function keepAboveKeyboard(element: HTMLElement): () => void {
  const view = window.visualViewport;
  if (!view) return () => {};
  const follow = () => {
    const height = getKeyboardHeight();
    // Some browsers also move the page up, so the visible part begins lower.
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

/**
 * The device's back key, played in a browser by the history's back button and by Escape.
 *
 * One entry of the page's own lies on top of the history. Going back removes it, which is the key press;
 * as long as somebody takes the press the entry is laid again, otherwise the page is left.
 */
type Handler = () => boolean;

const MARK = 'back-key';
const handlers: Handler[] = [];

/** The handler that came last is asked first; it answers true when it took the press. */
export function onBackKey(handler: Handler): () => void {
  handlers.push(handler);
  return () => {
    const index = handlers.lastIndexOf(handler);
    if (index >= 0) handlers.splice(index, 1);
  };
}

export function pressBackKey(): boolean {
  for (const handler of [...handlers].reverse()) if (handler()) return true;
  return false;
}

function layEntry() {
  if (window.history.state !== MARK) window.history.pushState(MARK, '');
}

export function installBackKey(): () => void {
  const onPopState = () => {
    if (pressBackKey()) layEntry();
    else window.history.back();
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented) pressBackKey();
  };
  // Browsers skip entries that were made without a touch, so the entry waits for the first one.
  window.addEventListener('pointerdown', layEntry, { capture: true });
  window.addEventListener('popstate', onPopState);
  window.addEventListener('keydown', onKeyDown);
  return () => {
    window.removeEventListener('keydown', onKeyDown);
    window.removeEventListener('pointerdown', layEntry, { capture: true });
    window.removeEventListener('popstate', onPopState);
  };
}

/**
 * The device's back key. In a browser that is the history's back button or Escape. The page adds an entry of its own to
 * the history. Going back removes it, which counts as the key press. If a handler uses the press, the entry is added
 * again; otherwise the page is left.
 */
type Handler = () => boolean;

const MARK = 'back-key';
const handlers: Handler[] = [];
/** The handlers of sheets and prompts. They cover all screens, also those that open later. */
const layerHandlers: Handler[] = [];

function add(handler: Handler, list: Handler[]): () => void {
  list.push(handler);
  return () => {
    const index = list.lastIndexOf(handler);
    if (index >= 0) list.splice(index, 1);
  };
}

/** Adds a handler. The last one is asked first and gives true when it has used the press. */
export const onBackKey = (handler: Handler) => add(handler, handlers);

/** Adds a handler that is asked before those of screens. */
export const onBackKeyInLayer = (handler: Handler) => add(handler, layerHandlers);

export function pressBackKey(): boolean {
  for (const handler of [...handlers, ...layerHandlers].reverse()) if (handler()) return true;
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
    if (event.key === 'Escape' && !event.repeat && !event.defaultPrevented) pressBackKey();
  };
  // Browsers skip entries that were added without a touch, so this waits for the first one.
  window.addEventListener('pointerdown', layEntry, { capture: true });
  window.addEventListener('popstate', onPopState);
  window.addEventListener('keydown', onKeyDown);
  return () => {
    window.removeEventListener('keydown', onKeyDown);
    window.removeEventListener('pointerdown', layEntry, { capture: true });
    window.removeEventListener('popstate', onPopState);
  };
}

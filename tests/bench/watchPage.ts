declare global {
  interface Window {
    watched: {
      /** When each view was first visible, ms since the request of the page. */
      seen: Record<string, number>;
      /** When the last map became complete. */
      mapComplete: number;
      contexts: { alive(): number; most: number };
    };
  }
}

/**
 * Runs in a page before the app and records the times that the benchmarks need. `views` are the selectors of the views
 * to wait for.
 */
export function watchPage(views: Record<string, string>): void {
  const contexts: WebGLRenderingContext[] = [];
  const alive = () => contexts.filter((context) => !context.isContextLost()).length;
  window.watched = { seen: {}, mapComplete: 0, contexts: { alive, most: 0 } };
  const { seen } = window.watched;

  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...wanted: [never]) {
    const context: unknown = getContext.apply(this, wanted);
    const isNew = context instanceof WebGL2RenderingContext && !contexts.includes(context);
    if (isNew) contexts.push(context);
    window.watched.contexts.most = Math.max(window.watched.contexts.most, alive());
    return context as never;
  } as typeof getContext;

  new MutationObserver((changes) => {
    const completes = ({ type, target }: MutationRecord) =>
      type === 'attributes' && target instanceof Element && target.ariaBusy === 'false';
    if (changes.some(completes)) window.watched.mapComplete = performance.now();
    for (const [name, selector] of Object.entries(views)) {
      if (name in seen || !document.querySelector(selector)) continue;
      seen[name] = Number.POSITIVE_INFINITY;
      // By then the view is drawn and the page can react to a touch.
      requestAnimationFrame(() => setTimeout(() => Object.assign(seen, { [name]: performance.now() })));
    }
  }).observe(document, { childList: true, subtree: true, attributes: true, attributeFilter: ['aria-busy'] });
}

/** When things on the page appeared or began to mean something else, as events tell the time. */
const since = new WeakMap<Node, number>();

/** Whose text says what a press does. */
const CONTROLS = 'button, a, label';
/** A control with another label is another control; so is one that couldn't be pressed until now. */
const MEANING = ['aria-label', 'aria-disabled', 'disabled', 'inert', 'data-question'];

/** Numbers alone may count up or down: that changes no meaning. */
const getWords = (text: string | null) => text?.replace(/[^\p{L}]+/gu, '') ?? '';

/** Notes from now on what appears on the page. Returns how to stop. */
export function followNewThings(): () => void {
  const observer = new MutationObserver((changes) => {
    const now = performance.now();
    for (const { type, target, addedNodes, oldValue } of changes) {
      for (const node of addedNodes) since.set(node, now);
      if (type === 'attributes') {
        since.set(target, now);
        continue;
      }
      const isReworded =
        type === 'characterData'
          ? getWords(oldValue) !== getWords(target.textContent)
          : Array.from(addedNodes).some((node) => getWords(node.textContent) !== '');
      const element = target instanceof Element ? target : target.parentElement;
      const control = isReworded && element?.closest(CONTROLS);
      if (control) since.set(control, now);
    }
  });
  observer.observe(document, {
    subtree: true,
    childList: true,
    attributes: true,
    characterDataOldValue: true,
    attributeFilter: MEANING,
  });
  return () => observer.disconnect();
}

/** Whether something, or what holds it, had been there for less than `pause` ms at a time, or wasn't there yet. */
export function isNew(thing: Node, time: number, pause: number): boolean {
  for (let node: Node | null = thing; node; node = node.parentNode) {
    if (time - (since.get(node) ?? Number.NEGATIVE_INFINITY) < pause) return true;
  }
  return false;
}

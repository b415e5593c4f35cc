/** When elements appeared or changed their meaning, in the time of events. */
const since = new WeakMap<Node, number>();

/** Controls whose text says what a press does. */
const CONTROLS = 'button, a, label';
/** Attributes whose change gives an element another meaning, or makes it usable. */
const MEANING = ['aria-label', 'aria-disabled', 'disabled', 'inert', 'data-question'];

/** Removes everything but letters, because a changed number doesn't change the meaning. */
const getWords = (text: string | null) => text?.replace(/[^\p{L}]+/gu, '') ?? '';

/** Records from now on when elements appear. Gives a function that stops it. */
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

/** Whether an element, or one around it, had been there for less than `pause` ms at a certain time. */
export function isNew(thing: Node, time: number, pause: number): boolean {
  for (let node: Node | null = thing; node; node = node.parentNode) {
    if (time - (since.get(node) ?? Number.NEGATIVE_INFINITY) < pause) return true;
  }
  return false;
}

/** Players need so long to notice something new, ms. An earlier touch was meant for what was there before. */
export const UNREAD = 300;

/** When players saw something for the first time, in the time of events. Infinite until it has been drawn. */
const seen = new WeakMap<Node, number>();
/** What a touch has called. Players expect it, so they recognise it at once. */
const expected = new WeakSet<Node>();

/** Controls whose text says what a press does. */
const CONTROLS = 'button, a, label';
/** Attributes whose change gives an element another meaning, or makes it usable. */
const MEANING = ['aria-label', 'aria-disabled', 'disabled', 'inert', 'data-question'];

/** Removes everything but letters, because a changed number doesn't change the meaning. */
const getWords = (text: string | null) => text?.replace(/[^\p{L}]+/gu, '') ?? '';

/** The elements that a change gives a new meaning, and those that it adds. */
function getChanged({ type, target, addedNodes, oldValue }: MutationRecord): Node[] {
  if (type === 'attributes') return [target];
  const isReworded =
    type === 'characterData'
      ? getWords(oldValue) !== getWords(target.textContent)
      : Array.from(addedNodes).some((node) => getWords(node.textContent) !== '');
  const element = target instanceof Element ? target : target.parentElement;
  const control = isReworded && element?.closest(CONTROLS);
  return control ? [...addedNodes, control] : [...addedNodes];
}

/** What the next frame will show for the first time. */
let undrawn = new Set<Node>();
let isFrameDue = false;
let isTouched = false;

/** Waits until the next frame has been drawn. Everything new in it has been seen since then. */
function waitForFrame(): void {
  if (isFrameDue) return;
  isFrameDue = true;
  requestAnimationFrame(() => {
    const drawn = undrawn;
    undrawn = new Set();
    isFrameDue = false;
    isTouched = false;
    setTimeout(() => {
      const now = performance.now();
      for (const thing of drawn) if (!undrawn.has(thing)) seen.set(thing, now);
    });
  });
}

/** Call it when the app answers a touch, now or after a pause: players expect what the next frame shows. */
export function expectNews(): void {
  isTouched = true;
  waitForFrame();
}

/** Records from now on when elements appear. Gives a function that stops it. */
export function followNewThings(): () => void {
  const observer = new MutationObserver((changes) => {
    for (const thing of changes.flatMap(getChanged)) {
      seen.set(thing, Number.POSITIVE_INFINITY);
      undrawn.add(thing);
      if (isTouched) expected.add(thing);
      else expected.delete(thing);
    }
    waitForFrame();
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

/**
 * Whether players had not yet noticed an element, or one around it, at a certain time. What they were looking for they
 * notice as soon as it is drawn.
 */
export function isNew(thing: Node, time: number, isSought = false): boolean {
  for (let node: Node | null = thing; node; node = node.parentNode) {
    const age = time - (seen.get(node) ?? Number.NEGATIVE_INFINITY);
    if (age < (isSought && expected.has(node) ? 0 : UNREAD)) return true;
  }
  return false;
}

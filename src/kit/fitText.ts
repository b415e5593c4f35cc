/**
 * Shrinks texts until they fit into their lines, and reports how wide the lines are. All texts of a turn are measured
 * together before any of them changes, so that the browser lays the page out once and not once a text.
 */
export interface TextLine {
  /** In points. */
  width: number;
}

interface WatchedText {
  element: HTMLElement;
  shrink: boolean;
  onLayout?: (lines: TextLine[]) => void;
  /** What it said and how large, when it was last fitted, and into which width. */
  content: string;
  width: number;
}

/** No text shrinks below it, in pixels; then it ends with three dots. Enlarged texts have farther to go. */
const SMALLEST = 10;

/** A text of several lines has to try, since smaller words also fall into other lines. */
const ATTEMPTS = 5;

const watched = new Map<Element, WatchedText>();
const waiting = new Set<WatchedText>();
let flushIsPlanned = false;

function plan(text: WatchedText): void {
  waiting.add(text);
  if (flushIsPlanned) return;
  flushIsPlanned = true;
  queueMicrotask(flush);
}

/** The share of its size that a text shrinks to at most, asked before it shrinks. */
const getSmallest = ({ element }: WatchedText) =>
  Math.min(1, SMALLEST / (Number.parseFloat(getComputedStyle(element).fontSize) || SMALLEST));

/** The share of its present size at which the text would about fit; 1 when it does. */
function measure({ element }: WatchedText): number {
  const { clientWidth, scrollWidth, clientHeight, scrollHeight } = element;
  if (clientWidth === 0) return 1;
  const byWidth = scrollWidth > clientWidth ? clientWidth / scrollWidth : 1;
  // Halving a text's size quarters its area.
  const byHeight = scrollHeight > clientHeight + 1 ? Math.sqrt(clientHeight / scrollHeight) : 1;
  return Math.min(byWidth, byHeight);
}

function shrink(texts: WatchedText[]): void {
  const shares = new Map(texts.map((text) => [text, 1]));
  const limits = new Map<WatchedText, number>();
  for (const { element } of texts) {
    element.style.removeProperty('--fit');
    element.removeAttribute('data-smallest');
  }
  for (let attempt = 0; attempt < ATTEMPTS && shares.size > 0; attempt++) {
    const fits = [...shares.keys()].map((text) => {
      const share = measure(text);
      if (share < 1 && !limits.has(text)) limits.set(text, getSmallest(text));
      return { text, share, smallest: limits.get(text) ?? 1 };
    });
    for (const { text, share, smallest } of fits) {
      const before = shares.get(text) ?? 1;
      if (share === 1 || before === smallest) {
        shares.delete(text);
        continue;
      }
      const next = Math.max(smallest, Math.floor(before * share * 100) / 100 - 0.01);
      text.element.style.setProperty('--fit', String(next));
      text.element.toggleAttribute('data-smallest', next === smallest);
      shares.set(text, next);
    }
  }
}

function measureLines(element: HTMLElement): TextLine[] {
  const range = document.createRange();
  range.selectNodeContents(element);
  const lines = new Map<number, { left: number; right: number }>();
  for (const { top, left, right, width } of range.getClientRects()) {
    if (width === 0) continue;
    const line = lines.get(Math.round(top));
    lines.set(Math.round(top), {
      left: Math.min(left, line?.left ?? left),
      right: Math.max(right, line?.right ?? right),
    });
  }
  return [...lines.values()].map(({ left, right }) => ({ width: right - left }));
}

function flush(): void {
  flushIsPlanned = false;
  // A first layout lets the browser ask for the fonts that it needs; until they are here nothing is right.
  for (const { element } of waiting) {
    void element.offsetWidth;
    break;
  }
  if (document.fonts?.status === 'loading') return;
  const texts = [...waiting];
  waiting.clear();
  shrink(texts.filter((text) => text.shrink));
  for (const text of texts) text.width = text.element.offsetWidth;
  const reports = texts.flatMap(({ element, onLayout }) =>
    onLayout ? [{ onLayout, lines: measureLines(element) }] : [],
  );
  for (const { onLayout, lines } of reports) onLayout(lines);
}

const sizes =
  typeof ResizeObserver === 'undefined'
    ? null
    : new ResizeObserver((entries) => {
        const changed = entries.flatMap(({ target }) => {
          const text = watched.get(target);
          return text && Math.abs(text.element.offsetWidth - text.width) > 1 ? [text] : [];
        });
        // Sizes that change while sizes are reported are an error to the browser.
        if (changed.length > 0) requestAnimationFrame(() => changed.forEach(plan));
      });

if (typeof document !== 'undefined') {
  document.fonts?.addEventListener('loadingdone', () => watched.forEach(plan));
}

/** Call it after each drawing; only a changed text is measured again. */
export function fitText(element: HTMLElement, options: Pick<WatchedText, 'shrink' | 'onLayout'>): void {
  let text = watched.get(element);
  if (!text) {
    text = { element, content: '', width: 0, ...options };
    watched.set(element, text);
    sizes?.observe(element);
  }
  const content = `${element.style.fontSize} ${element.style.fontFamily} ${element.textContent}`;
  if (content !== text.content) plan(text);
  Object.assign(text, options, { content });
}

/** For a text that is gone. */
export function forgetText(element: HTMLElement): void {
  const text = watched.get(element);
  if (!text) return;
  sizes?.unobserve(element);
  watched.delete(element);
  waiting.delete(text);
}

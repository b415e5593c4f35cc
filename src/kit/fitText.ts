/**
 * Shrinks texts until they fit into their lines, and reports the width of the lines. All texts are measured together
 * before any of them changes, so that the browser lays out the page only once.
 */
export interface TextLine {
  /** In whole points, so that a box of this width doesn't cut the line. */
  width: number;
}

interface WatchedText {
  element: HTMLElement;
  shrink: boolean;
  onLayout?: (lines: TextLine[]) => void;
  /** The text with its look, and the size of its box when it was last fitted. */
  content: string;
  size: string;
}

/**
 * Texts don't shrink below this size, in pixels; they end with three dots instead. Enlarged texts can shrink further.
 */
const SMALLEST = 10;

/** A text with several lines needs several attempts, because its line breaks change with its size. */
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

/** The smallest part of its size to which a text may shrink. */
const getSmallest = ({ element }: WatchedText) =>
  Math.min(1, SMALLEST / (Number.parseFloat(getComputedStyle(element).fontSize) || SMALLEST));

/** The part of its present size at which the text would about fit; 1 when it already does. */
function measure({ element }: WatchedText): number {
  const { clientWidth, scrollWidth, clientHeight, scrollHeight } = element;
  if (clientWidth === 0) return 1;
  const byWidth = scrollWidth > clientWidth ? clientWidth / scrollWidth : 1;
  // Half the size takes a quarter of the area.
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
  return [...lines.values()].map(({ left, right }) => ({ width: Math.ceil(right - left) }));
}

const getSize = ({ offsetWidth, offsetHeight }: HTMLElement) => `${offsetWidth} ${offsetHeight}`;

function flush(): void {
  flushIsPlanned = false;
  // The first layout makes the browser load the fonts. Measuring is only useful after that.
  for (const { element } of waiting) {
    void element.offsetWidth;
    break;
  }
  if (document.fonts?.status === 'loading') return;
  const texts = [...waiting];
  waiting.clear();
  shrink(texts.filter((text) => text.shrink));
  for (const text of texts) text.size = getSize(text.element);
  const reports = texts.flatMap(({ element, onLayout }) =>
    onLayout ? [{ onLayout, lines: measureLines(element) }] : [],
  );
  for (const { onLayout, lines } of reports) onLayout(lines);
}

/** Notices more or less room by the width of a text, and another font size by its height. */
const sizes =
  typeof ResizeObserver === 'undefined'
    ? null
    : new ResizeObserver((entries) => {
        const changed = entries.flatMap(({ target }) => {
          const text = watched.get(target);
          return text && getSize(text.element) !== text.size ? [text] : [];
        });
        // Browsers report an error when sizes change while they are being observed.
        if (changed.length > 0) requestAnimationFrame(() => changed.forEach(plan));
      });

const fitAll = () => watched.forEach(plan);

if (typeof document !== 'undefined') {
  document.fonts?.addEventListener('loadingdone', fitAll);
  // A small text in a box that is as wide as the text doesn't notice that there is more room now.
  window.addEventListener('resize', () => requestAnimationFrame(fitAll));
}

/** Call it each time a text is drawn. It is only measured again when it has changed. */
export function fitText(element: HTMLElement, options: Pick<WatchedText, 'shrink' | 'onLayout'>): void {
  let text = watched.get(element);
  if (!text) {
    text = { element, content: '', size: '', ...options };
    watched.set(element, text);
    sizes?.observe(element);
  }
  const { fontSize, fontFamily, maxHeight } = element.style;
  const content = `${fontSize} ${fontFamily} ${maxHeight} ${element.textContent}`;
  if (content !== text.content) plan(text);
  Object.assign(text, options, { content });
}

/** Call it when the text is removed. */
export function forgetText(element: HTMLElement): void {
  const text = watched.get(element);
  if (!text) return;
  sizes?.unobserve(element);
  watched.delete(element);
  waiting.delete(text);
}

/** Whether an element is drawn: neither it nor any element around it is hidden. */
export const isVisible = (element: Element) =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility !== 'hidden';

/** Whether an element is drawn: neither it nor anything around it is taken out of the page or hidden. */
export const isVisible = (element: Element) =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility !== 'hidden';

/** Pictures that are used often. Without an element the browser would load and decode them each time. */
const kept = new Map<string, HTMLImageElement>();

/**
 * Loads a picture so that it can be shown at once later. With `keep` it stays in memory. Gives false when it can't be
 * loaded.
 */
export function loadImage(address: string, { keep = false } = {}): Promise<boolean> {
  const image = kept.get(address) ?? new Image();
  image.src ||= address;
  if (keep) kept.set(address, image);
  return image.decode().then(
    () => true,
    () => false,
  );
}

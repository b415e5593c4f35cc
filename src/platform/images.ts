/** Pictures that come again and again. Without an element the browser would read and parse them anew each time. */
const kept = new Map<string, HTMLImageElement>();

/** Loads a picture so that it shows at once later on, and for good if it is to be kept; false when it can't be loaded. */
export function loadImage(address: string, { keep = false } = {}): Promise<boolean> {
  const image = kept.get(address) ?? new Image();
  image.src ||= address;
  if (keep) kept.set(address, image);
  return image.decode().then(
    () => true,
    () => false,
  );
}

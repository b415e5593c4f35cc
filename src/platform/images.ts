/** Loads a picture so that it shows at once later on; false when it can't be loaded. */
export function loadImage(address: string): Promise<boolean> {
  const image = new Image();
  image.src = address;
  return image.decode().then(
    () => true,
    () => false,
  );
}

/** Hidden pages draw no frames. This time is used instead, ms. */
const WITHOUT_FRAME = 300;

/** Calls `run` once before the next frame is drawn. Gives a function that cancels it. */
export function onNextFrame(run: () => void): () => void {
  const cancel = () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
  const once = () => {
    cancel();
    run();
  };
  const frame = requestAnimationFrame(once);
  const timer = setTimeout(once, WITHOUT_FRAME);
  return cancel;
}

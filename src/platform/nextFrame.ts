/** Hidden pages draw no frames; then this much time stands for one, in milliseconds. */
const WITHOUT_FRAME = 300;

/** Runs once before the browser draws next. The answer cancels it. */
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

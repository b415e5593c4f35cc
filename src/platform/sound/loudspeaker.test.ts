// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';

/** Like a browser's: it changes its state some time after it was asked to. */
class SlowContext extends EventTarget {
  static last: SlowContext;
  state = 'suspended';
  asked: string[] = [];
  constructor() {
    super();
    SlowContext.last = this;
  }
  resume = async () => void this.asked.push('running');
  suspend = async () => void this.asked.push('suspended');
  /** Carries out what it was asked for. */
  settle() {
    for (const state of this.asked.splice(0)) {
      this.state = state;
      this.dispatchEvent(new Event('statechange'));
    }
  }
}

test('music continues when the player returns before the output has stopped', async () => {
  vi.stubGlobal('AudioContext', SlowContext);
  const { loudspeaker } = await import('./loudspeaker');
  const show = (state: string) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state as DocumentVisibilityState);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  window.dispatchEvent(new Event('pointerup'));
  const context = SlowContext.last;
  context.settle();
  loudspeaker.follow(new EventTarget() as AudioScheduledSourceNode);

  show('hidden');
  show('visible');
  context.settle();
  context.settle();
  expect(context.state).toBe('running');

  show('hidden');
  context.settle();
  context.settle();
  expect(context.state).toBe('suspended');
});

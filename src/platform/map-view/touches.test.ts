// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import type { CameraDriver } from './CameraDriver';
import type { PressRecognizer } from './PressRecognizer';
import { watchTouches } from './touches';

test.each(['touchend', 'touchcancel'])('a stopped camera goes on after a finger has left: %s', (type) => {
  const view = document.createElement('div');
  const camera = { touch: vi.fn(), goOn: vi.fn() };
  const stop = watchTouches(
    view,
    document.createElement('div'),
    {} as PressRecognizer,
    camera as unknown as CameraDriver,
    () => {},
  );
  view.dispatchEvent(new Event('touchstart'));
  expect(camera.goOn).not.toHaveBeenCalled();
  view.dispatchEvent(new Event(type));
  expect(camera.goOn).toHaveBeenCalledOnce();
  stop();
});

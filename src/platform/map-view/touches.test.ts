// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import type { CameraDriver } from './CameraDriver';
import type { PressRecognizer } from './PressRecognizer';
import { watchTouches } from './touches';

test.each(['touchend', 'touchcancel'])('a stopped camera goes on after the last finger: %s', (type) => {
  const view = document.createElement('div');
  const camera = { touch: vi.fn(), goOn: vi.fn() };
  const stop = watchTouches(
    view,
    document.createElement('div'),
    {} as PressRecognizer<unknown>,
    camera as unknown as CameraDriver,
    () => {},
  );
  const send = (name: string, fingers: number) =>
    view.dispatchEvent(Object.assign(new Event(name), { touches: { length: fingers } }));
  send('touchstart', 2);
  send(type, 1);
  expect(camera.goOn).not.toHaveBeenCalled();
  send(type, 0);
  expect(camera.goOn).toHaveBeenCalledOnce();
  stop();
});

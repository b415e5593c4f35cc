// @vitest-environment happy-dom
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { NewBest } from './NewBest';

test('a new best score is heard once, after the sound of the end, and not by a player who has left', () => {
  vi.useFakeTimers();
  const play = vi.spyOn(AudioManager, 'playLevelComplete').mockReturnValue();
  const { rerender, unmount } = render(<NewBest after={700} />);
  vi.advanceTimersByTime(699);
  expect(play).not.toHaveBeenCalled();
  rerender(<NewBest after={700} />);
  vi.advanceTimersByTime(10_000);
  expect(play).toHaveBeenCalledTimes(1);
  unmount();
  render(<NewBest after={700} />).unmount();
  vi.advanceTimersByTime(10_000);
  expect(play).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});

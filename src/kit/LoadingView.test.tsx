// @vitest-environment happy-dom
import { fireEvent, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { LoadingView, type LoadingViewProps } from './LoadingView';

const first = vi.fn();
const second = vi.fn();

// Each row has the whole text, the props, and the handler that a tap should call, or null for
// none. Rounding decides the progress texts: 42.5 gives 43%, and 99.6 becomes 100, which has its
// own message.
test.each<[text: string, LoadingViewProps, retry: typeof first | null]>([
  ['', {}, null],
  ['Loading', { loadingMessage: 'Loading', onRetry: first }, null],
  ['Starting Upload', { progress: 0.4 }, null],
  ['43%', { progress: 42.5 }, null],
  ['Finishing Upload', { progress: 99.6 }, null],
  ['Something went wrong', { error: {}, progress: 5 }, null],
  ['No networkRetry', { error: { message: 'No network' }, onRetry: first }, first],
  [
    'No networkAgain',
    { error: { message: 'No network', retryMethod: second }, onRetry: first, retryTitle: 'Again' },
    second,
  ],
])('shows "%s"', (text, props, retry) => {
  const { container } = render(<LoadingView {...props} />);
  expect(container.textContent).toBe(text);
  // A tap anywhere on the view works.
  const view = container.firstElementChild?.firstElementChild;
  if (view) fireEvent.click(view);
  // Exactly the expected handler runs, once. With null, neither may run.
  for (const action of [first, second]) expect(action).toHaveBeenCalledTimes(action === retry ? 1 : 0);
  // The rows share both mocks, so their calls must not carry over.
  vi.clearAllMocks();
});

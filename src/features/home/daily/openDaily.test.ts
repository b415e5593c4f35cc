import { expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { openDaily } from './openDaily';

vi.mock('@/features/daily', () => {
  throw new Error('offline');
});

test('without a network the code of the questions may be missing; then the press is answered, too', async () => {
  const showError = vi.spyOn(AlertManager, 'showError').mockReturnValue();
  await openDaily('banner', 'ready');
  expect(showError).toHaveBeenCalledWith("Daily challenge isn't available yet");
});

// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { clipboard } from '@/platform/clipboard';
import { AlertManager } from './AlertManager';
import { shareWithFriends } from './shareWithFriends';

afterEach(() => void vi.unstubAllGlobals());

const picture = new File(['x'], 'day.png', { type: 'image/png' });
const closed = new DOMException('closed', 'AbortError');

test.each<[string, { share?: () => Promise<void>; takesFiles?: boolean }, sheets: number, isCopied: boolean]>(
  [
    ['opens the sheet with the picture', { share: async () => {}, takesFiles: true }, 1, false],
    ['sends the address where no pictures can be sent', { share: async () => {} }, 1, false],
    ['leaves it at that when the player closes the sheet', { share: () => Promise.reject(closed) }, 1, false],
    ['copies the address without a sheet, and says so', {}, 0, true],
    ['copies it when the sheet fails', { share: () => Promise.reject(new Error('not allowed')) }, 1, true],
  ],
)('%s', async (_, { share, takesFiles = false }, sheets, isCopied) => {
  const open = share && vi.fn(share);
  const canShare = ({ files }: ShareData) => takesFiles || !files;
  vi.stubGlobal('navigator', { share: open, canShare });
  const write = vi.spyOn(clipboard, 'write').mockResolvedValue(true);
  const say = vi.spyOn(AlertManager, 'showInfo').mockReturnValue();
  write.mockClear();
  say.mockClear();
  await shareWithFriends({ message: 'Beat me', url: 'https://example.org/', picture });
  expect(open?.mock.calls.length ?? 0).toBe(sheets);
  expect(write.mock.calls).toEqual(isCopied ? [['Beat me https://example.org/']] : []);
  expect(say.mock.calls).toEqual(isCopied ? [['Link copied']] : []);
});

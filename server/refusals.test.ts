import { expect, test, vi } from 'vitest';
import { noteRefusal, reportRefusals } from './refusals';

test('one line a minute says what was refused and who asked most, and no more', () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const refusals = reportRefusals();
  for (const network of ['school', 'school', 'home']) noteRefusal('wrongCodes', network);
  noteRefusal('too much memory', 'school');
  for (const reason of ['no such host', 'lost']) noteRefusal('notices', 'push.example', new Error(reason));
  vi.advanceTimersByTime(180_000);
  const text = 'Refused within a minute: 3 × wrongCodes, 2 × notices, 1 × too much memory (networks: 3).';
  expect(log.mock.calls).toEqual([[`${text} Most often: school, 3 ×. First error: no such host`]]);
  refusals.stop();
  vi.useRealTimers();
});

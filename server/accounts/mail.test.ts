/*
 * Runs a mailer against a local server that accepts connections but never greets. The mailer's
 * timeouts run on a faked clock, while the sockets stay real.
 */
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setImmediate as letOthersWork } from 'node:timers/promises';
import { expect, onTestFinished, test, vi } from 'vitest';
import { readSettings } from '../settings';
import { Mailer } from './mail';

/** Apps wait so long for the reply to a call, ms. */
const PATIENCE = 15_000;

test('players hear in time that a mail server which says nothing sends no mail', async () => {
  const silent = createServer((socket) => socket.on('error', () => {})).listen(0);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => {
    vi.useRealTimers();
    silent.close();
  });
  const { port } = silent.address() as AddressInfo;
  const env = { SMTP_URL: `smtp://localhost:${port}`, MAIL_FROM: 'orbisle@orbisle.example' };
  let answer = '';
  const connected = once(silent, 'connection');
  void new Mailer(readSettings(env)).check().catch(({ message }) => {
    answer = message;
  });
  // Connecting takes real time, so the faked clock stands still until the server has the
  // connection.
  await connected;
  // Each turn lets real socket events run before 100 ms pass. The greeting limit of 10,000 ms thus
  // ends within the 15,000 ms.
  for (let waited = 0; waited < PATIENCE && !answer; waited += 100) {
    await letOthersWork();
    vi.advanceTimersByTime(100);
  }
  await letOthersWork();
  expect(answer).toBe('cloud_mail_unavailable');
});

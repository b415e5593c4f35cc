// Does the work of one large sync: see inThread.ts.
import { parentPort } from 'node:worker_threads';
import { CallError } from '../errors';
import { DeviceSync } from './DeviceSync';
import type { Answer, Order } from './inThread';

const sync = new DeviceSync();

const obey = (order: Order): Promise<unknown> =>
  'text' in order ? sync.read(order.text, order.secret) : sync.merge(order.account);

parentPort?.on('message', async (order: Order) => {
  const answer: Answer = await obey(order).then(
    (result) => ({ result }),
    (error) => (error instanceof CallError ? { refusal: [error.code, error.message] } : { error }),
  );
  parentPort?.postMessage(answer);
});

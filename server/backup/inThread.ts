import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import { CallError } from '../errors';
import type { Account } from './account';
import type { DeviceSync } from './DeviceSync';

/** What the thread has to do, in this order. */
export type Order = { text: string; secret: string } | { account: Account };
export type Answer = { result: unknown } | { refusal: [code: string, message: string] } | { error: Error };

/** Runs `act` with a sync whose work is done in a thread of its own, so that it holds up nobody else. */
export async function inThread<T>(act: (sync: Pick<DeviceSync, 'read' | 'merge'>) => Promise<T>): Promise<T> {
  const thread = new Worker(new URL('./thread.mjs', import.meta.url));
  const ask = async <R>(order: Order): Promise<R> => {
    thread.postMessage(order);
    // Throws when the thread ends by an error, such as too little memory.
    const [answer] = (await once(thread, 'message')) as [Answer];
    if ('refusal' in answer) throw new CallError(...answer.refusal);
    if ('error' in answer) throw answer.error;
    return answer.result as R;
  };
  try {
    return await act({
      read: (text, secret) => ask({ text, secret }),
      merge: (account) => ask({ account }),
    });
  } finally {
    await thread.terminate();
  }
}

import type { IncomingMessage } from 'node:http';
import PQueue from 'p-queue';
import { unavailable } from './database/health';
import { CallError } from './errors';

/** What one address may use of this process at a time. A whole school or a phone network may share it. */
const OF_ADDRESS = { work: 100, waiting: 5000, bytes: 50_000_000, lines: 5000 };
/** Bodies of all together, bytes. */
const MOST_BYTES = 300_000_000;
/** Nobody has to wait with a body of so many bytes. */
const SHORT = 50_000;

interface Sender {
  work: PQueue;
  bytes: number;
  lines: number;
}

/**
 * Shares this process among all who send something. Each line and each call has one piece of work under way, and few of an
 * address run at once: whoever sends much waits for themselves.
 */
export class Senders {
  private readonly senders = new Map<string, Sender>();
  private bytes = 0;
  /** Work that may begin, by address. */
  private readonly ready = new Map<string, (() => void)[]>();
  private isBeginning = false;

  private find(address: string): Sender {
    let sender = this.senders.get(address);
    if (!sender) {
      sender = { work: new PQueue({ concurrency: OF_ADDRESS.work }), bytes: 0, lines: 0 };
      this.senders.set(address, sender);
    }
    return sender;
  }

  private leave(address: string, { work, bytes, lines }: Sender): void {
    if (work.size + work.pending + bytes + lines === 0) this.senders.delete(address);
  }

  /** Runs work for an address when its turn comes. */
  async inTurn<T>(address: string, run: () => Promise<T>): Promise<T> {
    const sender = this.find(address);
    if (sender.work.size >= OF_ADDRESS.waiting) throw unavailable(new Error('too much work of one address'));
    try {
      return await sender.work.add(async () => {
        await this.waitToBegin(address);
        return run();
      });
    } finally {
      this.leave(address, sender);
    }
  }

  private waitToBegin(address: string): Promise<void> {
    return new Promise((resolve) => {
      const others = this.ready.get(address);
      if (others) others.push(resolve);
      else this.ready.set(address, [resolve]);
      if (!this.isBeginning) setImmediate(() => this.beginNext());
      this.isBeginning = true;
    });
  }

  /**
   * Addresses take turns. Between two pieces of work the network is looked at: an embedded database answers so fast that
   * this would never happen by itself.
   */
  private beginNext(): void {
    const [next] = this.ready;
    this.isBeginning = next !== undefined;
    if (!next) return;
    const [address, [begin, ...others]] = next;
    this.ready.delete(address);
    if (others.length > 0) this.ready.set(address, others);
    begin();
    setImmediate(() => this.beginNext());
  }

  /** A line that stays open; gives what to call when it ends, or null when the address has too many. */
  openLine(address: string): (() => void) | null {
    const sender = this.find(address);
    if (sender.lines >= OF_ADDRESS.lines) return null;
    sender.lines++;
    return () => {
      sender.lines--;
      this.leave(address, sender);
    };
  }

  /** Reads a body of no more than so many bytes. Whoever takes longer than so many ms is cut off. */
  async readBody(
    request: IncomingMessage,
    address: string,
    { most, within }: { most: number; within: number },
  ): Promise<string> {
    const sender = this.find(address);
    const parts: Buffer[] = [];
    let length = 0;
    const timer = setTimeout(() => request.destroy(), within);
    try {
      for await (const part of request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>) {
        length += part.length;
        sender.bytes += part.length;
        this.bytes += part.length;
        if (length > most) throw new CallError('invalid-argument', 'The request is too long.');
        if (length > SHORT && (sender.bytes > OF_ADDRESS.bytes || this.bytes > MOST_BYTES))
          throw unavailable(new Error('too many long requests at once'));
        parts.push(part);
      }
      return Buffer.concat(parts).toString();
    } catch (error) {
      throw error instanceof CallError ? error : unavailable(error as Error);
    } finally {
      clearTimeout(timer);
      sender.bytes -= length;
      this.bytes -= length;
      this.leave(address, sender);
    }
  }
}

/** Fills up again by the second; whoever takes more than is left gets nothing. */
export class Budget {
  private left: number;
  private time = performance.now();

  constructor(
    private readonly most: number,
    private readonly perSecond: number,
  ) {
    this.left = most;
  }

  take(amount: number): boolean {
    const now = performance.now();
    this.left = Math.min(this.most, this.left + ((now - this.time) / 1000) * this.perSecond) - amount;
    this.time = now;
    return this.left >= 0;
  }
}

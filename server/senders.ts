import type { IncomingMessage } from 'node:http';
import PQueue from 'p-queue';
import { unavailable } from './database/health';
import { CallError } from './errors';

/**
 * What one address may use of this process at a time: running requests, waiting requests, bytes and open connections. A
 * whole school or a phone network may share an address.
 */
const OF_ADDRESS = { work: 100, waiting: 5000, bytes: 50_000_000, lines: 5000 };
/** The most bytes of all request bodies that are being received. */
const MOST_BYTES = 300_000_000;
/** Bodies up to this size are accepted even when many long ones are being received, bytes. */
const SHORT = 50_000;

interface Sender {
  /** Requests and connections that haven't ended yet. */
  present: number;
  work: PQueue;
  bytes: number;
  lines: number;
}

/**
 * Shares this process fairly among all addresses. Each runs only a few requests at a time, so an address that sends
 * many delays only itself.
 */
export class Senders {
  private readonly senders = new Map<string, Sender>();
  private bytes = 0;
  /** For each address, the requests that may start next. */
  private readonly ready = new Map<string, (() => void)[]>();
  private isBeginning = false;

  private enter(address: string): Sender {
    let sender = this.senders.get(address);
    if (!sender) {
      sender = { present: 0, work: new PQueue({ concurrency: OF_ADDRESS.work }), bytes: 0, lines: 0 };
      this.senders.set(address, sender);
    }
    sender.present++;
    return sender;
  }

  private leave(address: string, sender: Sender): void {
    if (--sender.present === 0) this.senders.delete(address);
  }

  /** Runs a request when it is the turn of its address. */
  async inTurn<T>(address: string, run: () => Promise<T>): Promise<T> {
    const sender = this.enter(address);
    try {
      if (sender.work.size >= OF_ADDRESS.waiting)
        throw unavailable(new Error('too much work of one address'));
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
   * Starts one request of the next address. Between two requests the process handles network events; with the embedded
   * database, which answers at once, it would otherwise never get to them.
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

  /** Counts an open connection. Gives a function to call when it closes, or null when the address has too many. */
  openLine(address: string): (() => void) | null {
    const sender = this.enter(address);
    if (sender.lines >= OF_ADDRESS.lines) {
      this.leave(address, sender);
      return null;
    }
    sender.lines++;
    return () => {
      sender.lines--;
      this.leave(address, sender);
    };
  }

  /** Reads the body of a request. Throws when it has more than `most` bytes, and disconnects after `within` ms. */
  async readBody(
    request: IncomingMessage,
    address: string,
    { most, within }: { most: number; within: number },
  ): Promise<string> {
    const sender = this.enter(address);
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

/** An allowance that refills every second. */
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

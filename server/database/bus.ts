import { randomUUID } from 'node:crypto';
import type { Engine } from './database';

const CHANNEL = 'orbisle';
/** Notices within this time are sent together, ms. */
const GATHER = 5;
/** A notice of PostgreSQL has to be shorter than 8000 bytes. */
const MOST_BYTES = 7000;

type Notice = [topic: string, content: unknown];

/**
 * Sends notices to the other processes on the same database. Notices can get lost when a process or connection fails,
 * so receivers that need every change have to check again in `onGap`.
 */
export class Bus {
  private readonly process = randomUUID().slice(0, 8);
  private readonly receivers = new Map<string, (content: unknown) => void>();
  private readonly gapListeners: (() => void)[] = [];
  private waiting: string[] = [];

  constructor(private readonly engine: Engine) {}

  get reachesOthers(): boolean {
    return this.engine.shared;
  }

  async start(): Promise<void> {
    await this.engine.listen(CHANNEL, (text) => this.receive(text));
  }

  /** Receives the notices of other processes on a topic. Each topic has one receiver. */
  on<T>(topic: string, receive: (content: T) => void): void {
    this.receivers.set(topic, receive as (content: unknown) => void);
  }

  /** `run` is called when notices of other processes may have been missed. */
  onGap(run: () => void): void {
    this.gapListeners.push(run);
  }

  /** Call it after the commit, so that commits don't wait for each other. Gives false when the content is too long. */
  notify<T>(topic: string, content: T): boolean {
    if (!this.engine.shared) return true;
    const notice = JSON.stringify([topic, content]);
    if (Buffer.byteLength(notice) > MOST_BYTES) return false;
    if (this.waiting.length === 0) setTimeout(() => this.send(), GATHER);
    this.waiting.push(notice);
    return true;
  }

  private send(): void {
    const notices = this.waiting;
    this.waiting = [];
    let part: string[] = [];
    let bytes = 0;
    const parts = [part];
    for (const notice of notices) {
      const length = Buffer.byteLength(notice) + 1;
      if (bytes + length > MOST_BYTES) {
        part = [];
        parts.push(part);
        bytes = 0;
      }
      part.push(notice);
      bytes += length;
    }
    for (const some of parts)
      this.engine
        .query('select pg_notify($1, $2)', [CHANNEL, `["${this.process}",${some.join()}]`])
        .catch((error) => console.warn(`a notice to other processes got lost: ${error.message}`));
  }

  private receive(text: string | null): void {
    if (text === null) {
      for (const run of this.gapListeners) run();
      return;
    }
    const [sender, ...notices] = JSON.parse(text) as [string, ...Notice[]];
    if (sender === this.process) return;
    for (const [topic, content] of notices) this.receivers.get(topic)?.(content);
  }
}

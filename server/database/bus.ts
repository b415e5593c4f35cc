import { randomUUID } from 'node:crypto';
import type { Engine } from './database';

const CHANNEL = 'orbisle';
/** Notices within this time travel together, ms. */
const GATHER = 5;
/** PostgreSQL takes less than 8000 bytes a notice. */
const MOST_BYTES = 7000;

type Notice = [topic: string, content: unknown];

/**
 * Tells the other processes on one database what has happened. A notice may get lost with its process or connection:
 * whoever needs to be sure looks again at a `gap`.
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

  /** Hears what other processes tell. One hearer a topic. */
  on<T>(topic: string, receive: (content: T) => void): void {
    this.receivers.set(topic, receive as (content: unknown) => void);
  }

  /** Called when notices of other processes may have been missed. */
  onGap(run: () => void): void {
    this.gapListeners.push(run);
  }

  /** Say it after the commit, so that commits don't wait for each other. False when the content is too long. */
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

import { randomUUID } from 'node:crypto';
import type { Bus } from './database/bus';

/** How long to wait for the answers of other processes, ms. */
const PATIENCE = 500;

/** With `away` players count as present even when the app is in the background. */
type Message = { question: string; uids: string[]; isAnswer: boolean; away?: boolean };
type Sees = (uid: string, away: boolean) => boolean;

/** Knows which players are looking at the app, on any device and in any process. */
export class Presence {
  private sees: Sees = () => false;
  private readonly asked = new Map<string, Set<string>>();

  constructor(private readonly bus: Bus) {
    bus.on<Message>('presence', ({ question, uids, isAnswer, away = false }) => {
      if (isAnswer) for (const uid of uids) this.asked.get(question)?.add(uid);
      else
        this.send(
          question,
          uids.filter((uid) => this.sees(uid, away)),
          true,
        );
    });
  }

  /** Sets the function that knows which players are connected to this process. */
  watchBy(sees: Sees): void {
    this.sees = sees;
  }

  private send(question: string, uids: string[], isAnswer: boolean, away = false): void {
    if (uids.length > 0) this.bus.notify<Message>('presence', { question, uids, isAnswer, away });
  }

  /** Gives those of the players who aren't looking at the app. */
  async findAbsent(uids: readonly string[], { away = false } = {}): Promise<string[]> {
    const absent = uids.filter((uid) => !this.sees(uid, away));
    if (absent.length === 0 || !this.bus.reachesOthers) return absent;
    const question = randomUUID();
    const elsewhere = new Set<string>();
    this.asked.set(question, elsewhere);
    this.send(question, absent, false, away);
    await new Promise((resolve) => setTimeout(resolve, PATIENCE));
    this.asked.delete(question);
    return absent.filter((uid) => !elsewhere.has(uid));
  }
}

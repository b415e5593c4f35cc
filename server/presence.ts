import { randomUUID } from 'node:crypto';
import type { Bus } from './database/bus';

/** For the answers of other processes, ms. */
const PATIENCE = 500;

type Message = { question: string; uids: string[]; isAnswer: boolean };

/** Who has the app in front of them, on any device and in any process. */
export class Presence {
  private sees: (uid: string) => boolean = () => false;
  private readonly asked = new Map<string, Set<string>>();

  constructor(private readonly bus: Bus) {
    bus.on<Message>('presence', ({ question, uids, isAnswer }) => {
      if (isAnswer) for (const uid of uids) this.asked.get(question)?.add(uid);
      else
        this.tell(
          question,
          uids.filter((uid) => this.sees(uid)),
          true,
        );
    });
  }

  /** Whoever knows the devices of this process says whom it sees. */
  watchBy(sees: (uid: string) => boolean): void {
    this.sees = sees;
  }

  private tell(question: string, uids: string[], isAnswer: boolean): void {
    if (uids.length > 0) this.bus.tell<Message>('presence', { question, uids, isAnswer });
  }

  /** Those of some players who aren't here. */
  async findAbsent(uids: readonly string[]): Promise<string[]> {
    const absent = uids.filter((uid) => !this.sees(uid));
    if (absent.length === 0 || !this.bus.reachesOthers) return absent;
    const question = randomUUID();
    const elsewhere = new Set<string>();
    this.asked.set(question, elsewhere);
    this.tell(question, absent, false);
    await new Promise((resolve) => setTimeout(resolve, PATIENCE));
    this.asked.delete(question);
    return absent.filter((uid) => !elsewhere.has(uid));
  }
}

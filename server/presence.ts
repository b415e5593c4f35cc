import { randomUUID } from 'node:crypto';
import type { Bus } from './database/bus';

/** How long to wait for the answers of other processes, ms. */
const PATIENCE = 500;

type Message = { question: string; uids: string[]; isAnswer: boolean };

interface Connected {
  /** The player, once the device is signed in. */
  readonly uid: string | undefined;
  /** The app is open in the background. */
  readonly isAway: boolean;
}

/** Knows which players are looking at the app, on any device and in any process. */
export class Presence {
  /** The devices that are connected to this process. */
  private devices: ReadonlySet<Connected> = new Set();
  private readonly asked = new Map<string, Set<string>>();

  constructor(private readonly bus: Bus) {
    bus.on<Message>('presence', ({ question, uids, isAnswer }) => {
      if (isAnswer) for (const uid of uids) this.asked.get(question)?.add(uid);
      else
        this.send(
          question,
          uids.filter((uid) => this.sees(uid)),
          true,
        );
    });
  }

  watch(devices: ReadonlySet<Connected>): void {
    this.devices = devices;
  }

  /** How many devices are connected to this process. */
  get count(): number {
    return this.devices.size;
  }

  private sees(uid: string): boolean {
    for (const device of this.devices) if (device.uid === uid && !device.isAway) return true;
    return false;
  }

  private send(question: string, uids: string[], isAnswer: boolean): void {
    if (uids.length > 0) this.bus.notify<Message>('presence', { question, uids, isAnswer });
  }

  /** Gives those of the players who aren't looking at the app. */
  async findAbsent(uids: readonly string[]): Promise<string[]> {
    const absent = uids.filter((uid) => !this.sees(uid));
    if (absent.length === 0 || !this.bus.reachesOthers) return absent;
    const question = randomUUID();
    const elsewhere = new Set<string>();
    this.asked.set(question, elsewhere);
    this.send(question, absent, false);
    await new Promise((resolve) => setTimeout(resolve, PATIENCE));
    this.asked.delete(question);
    return absent.filter((uid) => !elsewhere.has(uid));
  }
}

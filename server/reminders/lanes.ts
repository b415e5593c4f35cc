import PQueue from 'p-queue';

/** The most requests to one push service at a time. */
const AT_ONCE = 200;
/** After `PATIENCE` failed requests in a row a service gets none for `REST` ms. */
const [PATIENCE, REST] = [50, 60_000];

interface Lane {
  queue: PQueue;
  silences: number;
  restsUntil: number;
}

/** The request wasn't sent because the service hasn't answered for some time. */
export class Resting extends Error {}

/** Gives each push service a queue of its own, so that a slow one doesn't delay the others. */
export class Lanes {
  private readonly lanes = new Map<string, Lane>();

  /** `send` has to throw when no answer comes. */
  async run<T>(endpoint: string, send: () => Promise<T>): Promise<T> {
    // Anybody can create many names below one domain, so they share a queue.
    const name = new URL(endpoint).hostname.split('.').slice(-2).join('.');
    const lane = this.lanes.get(name) ?? {
      queue: new PQueue({ concurrency: AT_ONCE }),
      silences: 0,
      restsUntil: 0,
    };
    this.lanes.set(name, lane);
    try {
      return await lane.queue.add(async () => {
        if (Date.now() < lane.restsUntil) throw new Resting(`${name} doesn't answer.`);
        const answer = await send().catch((error) => {
          if (++lane.silences >= PATIENCE) lane.restsUntil = Date.now() + REST;
          throw error;
        });
        lane.silences = 0;
        return answer;
      });
    } finally {
      if (lane.queue.size + lane.queue.pending === 0 && Date.now() > lane.restsUntil) this.lanes.delete(name);
    }
  }
}

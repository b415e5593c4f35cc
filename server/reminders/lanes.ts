import PQueue from 'p-queue';

/** Requests to one push service at a time. */
const AT_ONCE = 200;
/** After so many without an answer, one after the other, nothing is sent there for a while, ms. */
const [PATIENCE, REST] = [50, 60_000];

interface Lane {
  queue: PQueue;
  silences: number;
  restsUntil: number;
}

/** Nothing was sent: the service has been silent before. */
export class Resting extends Error {}

/** Keeps push services apart, so that one which doesn't answer holds up no other. */
export class Lanes {
  private readonly lanes = new Map<string, Lane>();

  /** `send` fails when no answer comes. */
  async run<T>(endpoint: string, send: () => Promise<T>): Promise<T> {
    // Names below one domain cost nothing, so they count as one service.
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

import { CallError } from './errors';
import { noteRefusal } from './refusals';

/** Who asks: an IP address, and the account. All without an account count as one player of their network. */
export interface Asker {
  network: string;
  player?: string;
}

/** How many jobs may run at once. */
interface Most {
  all: number;
  network?: number;
  player?: number;
  /** Whether a job waits for ever. Others are refused after `Turns.patience`. */
  isPatient?: boolean;
}

interface Job {
  begin(): void;
  patience?: NodeJS.Timeout;
}

/** Whoever has exchanged less counts as one who has exchanged nothing, bytes. */
const LITTLE = 1000;

/**
 * Decides whose job begins next: one of each network, and within it one of each player. So whoever asks for much delays
 * only himself. Where patience ends, a player's newest job goes first, because the oldest are soon given up.
 *
 * Every second turn belongs to the network that has lately sent and received least. Long texts take long to read and to
 * write, so the others would wait for as many of them as there are networks.
 */
export class Turns {
  /** Apps wait so long for an answer, ms. */
  static patience = 15_000;

  /** The jobs of each player of each network, the oldest first. The first network and player have the next turn. */
  private readonly waiting = new Map<string, Map<string | undefined, Job[]>>();
  /** How many jobs run for everybody, for each network and for each player. */
  private readonly running = new Map<string, number>();
  private isPausing = false;
  /** What each network has lately sent and received, bytes. */
  private readonly exchanged = new Map<string, number>();
  /** Whether the next turn is one of those for the network that has exchanged least. */
  private isForLeast = false;

  constructor(private readonly most: Most) {}

  async run<T>(who: Asker, job: () => Promise<T>): Promise<T> {
    await new Promise<void>((begin, refuse) => this.add(who, { begin }, refuse));
    try {
      return await job();
    } finally {
      this.count(who, -1);
      this.beginNext();
    }
  }

  /** Notes what a network has sent or received. */
  note(network: string, bytes: number): void {
    this.exchanged.set(network, (this.exchanged.get(network) ?? 0) + bytes);
  }

  /** Lets all that was exchanged until now count half. */
  fade(): void {
    for (const [network, bytes] of this.exchanged)
      if (bytes < LITTLE) this.exchanged.delete(network);
      else this.exchanged.set(network, bytes / 2);
  }

  /** The networks that have as many running jobs as they may, and more that wait. */
  getFull(): string[] {
    return [...this.waiting.keys()].filter((network) => this.isFull(network));
  }

  private isFull(network: string): boolean {
    return this.has(`${network}/`, this.most.network);
  }

  private has(name: string, most = Number.POSITIVE_INFINITY): boolean {
    return (this.running.get(name) ?? 0) >= most;
  }

  private count({ network, player }: Asker, change: 1 | -1): void {
    for (const name of ['all', `${network}/`, `${network}/${player}/`]) {
      const count = (this.running.get(name) ?? 0) + change;
      if (count > 0) this.running.set(name, count);
      else this.running.delete(name);
    }
  }

  private add(who: Asker, job: Job, refuse: (error: Error) => void): void {
    const players = this.waiting.get(who.network) ?? new Map<string | undefined, Job[]>();
    this.waiting.set(who.network, players);
    const jobs = players.get(who.player) ?? [];
    players.set(who.player, jobs);
    jobs.push(job);
    if (!this.most.isPatient)
      job.patience = setTimeout(() => {
        this.remove(who, job);
        noteRefusal('waited too long', who.network);
        refuse(new CallError('unavailable', 'cloud_busy'));
      }, Turns.patience);
    this.beginNext();
  }

  /** Takes out a job. Its network and its player have their next turn after all others. */
  private remove({ network, player }: Asker, job: Job): void {
    const players = this.waiting.get(network);
    const jobs = players?.get(player);
    if (!players || !jobs) return;
    clearTimeout(job.patience);
    jobs.splice(jobs.indexOf(job), 1);
    players.delete(player);
    if (jobs.length > 0) players.set(player, jobs);
    this.waiting.delete(network);
    if (players.size > 0) this.waiting.set(network, players);
  }

  private findNext(): [Asker, Job] | undefined {
    if (this.has('all', this.most.all)) return undefined;
    let found: [Asker, Job] | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const network of this.waiting.keys()) {
      const bytes = (this.isForLeast && this.exchanged.get(network)) || 0;
      const next = bytes < least && this.findNextOf(network);
      if (next) [found, least] = [next, bytes];
      if (least < LITTLE) break;
    }
    return found;
  }

  private findNextOf(network: string): [Asker, Job] | undefined {
    if (this.isFull(network)) return undefined;
    for (const [player, jobs] of this.waiting.get(network) ?? []) {
      const job = this.most.isPatient ? jobs[0] : jobs.at(-1);
      if (job && !this.has(`${network}/${player}/`, this.most.player)) return [{ network, player }, job];
    }
    return undefined;
  }

  /**
   * Between two jobs the process handles network events. With the embedded database, which answers at once, it would
   * otherwise never get to them.
   */
  private beginNext(): void {
    const next = this.isPausing ? undefined : this.findNext();
    if (!next) return;
    const [who, job] = next;
    this.isForLeast = !this.isForLeast;
    this.remove(who, job);
    this.count(who, 1);
    this.isPausing = true;
    setImmediate(() => {
      this.isPausing = false;
      this.beginNext();
    });
    job.begin();
  }
}

/** What a request or a connection takes besides its content, bytes. */
const EACH = 4000;

interface Share {
  bytes: number;
}
interface PlayerShare extends Share {
  places: Set<Place>;
}
interface NetworkShare extends Share {
  players: Map<string | undefined, PlayerShare>;
}

const findLargest = <S extends Share>(shares: Iterable<S>): S | undefined => {
  let largest: S | undefined;
  for (const share of shares) if (!largest || share.bytes > largest.bytes) largest = share;
  return largest;
};

/**
 * Decides who has to go when the memory for what callers send and receive is full: the network with the most loses the
 * oldest request or connection of its most demanding player. Those of its neighbours have mostly ended before.
 */
export class Room {
  private readonly networks = new Map<string, NetworkShare>();
  bytes = 0;

  constructor(readonly most: number) {}

  /** `end` is called when this caller has to go. */
  enter(who: Asker, end: () => void): Place {
    const place = new Place(this, who, end);
    this.change(place, EACH);
    return place;
  }

  /** Counts more or fewer bytes for a place. One without any is free. */
  change(place: Place, by: number): void {
    const { network, player } = place.who;
    const { networks } = this;
    const all = networks.get(network) ?? { bytes: 0, players: new Map<string | undefined, PlayerShare>() };
    const own = all.players.get(player) ?? { bytes: 0, places: new Set<Place>() };
    networks.set(network, all);
    all.players.set(player, own);
    own.places.add(place);
    for (const share of [this, all, own, place]) share.bytes += by;
    if (place.bytes === 0) own.places.delete(place);
    if (own.bytes === 0) all.players.delete(player);
    if (all.bytes === 0) networks.delete(network);
    while (this.bytes > this.most) this.endOne();
  }

  private endOne(): void {
    const players = findLargest(this.networks.values())?.players.values() ?? [];
    const [place] = findLargest(players)?.places ?? [];
    if (!place) return;
    noteRefusal('too much memory', place.who.network);
    place.leave();
    place.end();
  }
}

/** What a request or a connection holds. */
export class Place implements Share {
  bytes = 0;

  constructor(
    private readonly room: Room,
    readonly who: Asker,
    readonly end: () => void,
  ) {}

  /** Sets how many bytes it holds now. */
  hold(bytes: number): void {
    if (this.bytes > 0 && this.bytes !== EACH + bytes) this.room.change(this, EACH + bytes - this.bytes);
  }

  leave(): void {
    if (this.bytes > 0) this.room.change(this, -this.bytes);
  }
}

import type { Database } from '../database/database';
import { CallError } from '../errors';
import type { Caller } from '../service';

/**
 * By whom tries are counted, the narrowest first, and what players read who have used them up. A player has an account;
 * a pair is an account with the address or the device that tries it; a network is an address, and may be a whole school.
 */
const SCOPES = {
  pair: 'cloud_too_many_tries',
  player: 'cloud_too_many_tries',
  network: 'cloud_too_many_tries_network',
} as const;

type Scope = keyof typeof SCOPES;

interface Limit extends Partial<Record<Scope, number>> {
  minutes: number;
  /** So many tries has everybody, also when those of the network are used up. */
  spare?: number;
}

const HOUR = 60;

/**
 * All that can be tried out or flooded: how often, by whom, in how many minutes. A school or a phone network may share one
 * address, so the limits of networks are wide.
 */
const LIMITS = {
  /** Wrong passwords. A device that knows the account is counted by itself alone, so that nobody can lock it out. */
  wrongPasswords: { minutes: 15, pair: 50, player: 300, network: 3000 },
  /** Codes that lead to no game of the player; only different ones count. */
  wrongCodes: { minutes: 5, player: 30, network: 600, spare: 5 },
  newGames: { minutes: HOUR, player: 30, network: 3000 },
  newAccounts: { minutes: HOUR, network: 3000 },
  newBackups: { minutes: HOUR, network: 3000 },
  /** Progress that is sent to backups, in kB. */
  backups: { minutes: HOUR, network: 200_000 },
  /** Events in the counts of what is played. */
  events: { minutes: 24 * HOUR, network: 300_000 },
  /** Those that want to be reminded. */
  newDevices: { minutes: HOUR, network: 1000 },
  resetMails: { minutes: HOUR, player: 3, network: 300 },
  /** Each sends a letter to the old one. */
  newAddresses: { minutes: HOUR, player: 3, network: 300 },
  feedback: { minutes: HOUR, player: 30, network: 600 },
  /** To one player about one game. */
  noticesOfGame: { minutes: HOUR, pair: 4 },
  notices: { minutes: 24 * HOUR, player: 20 },
} as const satisfies Record<string, Limit>;

type Thing = keyof typeof LIMITS;
type Who = Partial<Record<Scope, string>>;

/** Who makes a call, as far as tries are counted. */
export type Guesser = Pick<Caller, 'player' | 'address'>;

export const by = ({ player, address }: Guesser): Who => ({ player: player?.uid, network: address });

/** Counts tries in the database, so that all processes count together. */
export class Limits {
  constructor(private readonly database: Database) {}

  /** Counts one more try, before anything is done for it, and refuses it when there were too many. */
  async use(thing: Thing, who: Who, what?: string, amount = 1): Promise<void> {
    await this.count(thing, who, what, amount);
  }

  /** The same for what nobody waits for: false when there were too many. */
  async allows(thing: Thing, who: Who): Promise<boolean> {
    return this.count(thing, who).then(
      () => true,
      (error) => {
        if (error instanceof CallError && error.code === 'resource-exhausted') return false;
        throw error;
      },
    );
  }

  /** For what may be guessed: the try counts while it is under way, and afterwards only if nothing came of it. */
  async guess<T>(thing: Thing, who: Who, attempt: () => Promise<T>, what?: string): Promise<T> {
    const keys = await this.count(thing, who, what);
    let isWrong = false;
    try {
      const result = await attempt();
      isWrong = !result;
      return result;
    } finally {
      if (!isWrong) await this.takeBack(keys, what);
    }
  }

  /** The table keeps only what went wrong. */
  private async takeBack(keys: string[], what?: string): Promise<void> {
    await this.database.query(
      `with gone as (
          delete from limits where key = any($1) and count <= 1 and ($2::text is null or $2 = any(tried))
        )
        update limits set count = count - 1, tried = array_remove(tried, $2)
          where key = any($1) and count > 1 and ($2::text is null or $2 = any(tried))`,
      [keys, what ?? null],
    );
  }

  /** Gives the keys under which the try was counted. */
  private async count(thing: Thing, who: Who, what?: string, amount = 1): Promise<string[]> {
    const limit: Limit = LIMITS[thing];
    const keys: string[] = [];
    let own = Infinity;
    for (const scope of Object.keys(SCOPES) as Scope[]) {
      const [name, most] = [who[scope], limit[scope]];
      if (name === undefined || most === undefined) continue;
      const key = `${thing} ${scope} ${name}`;
      const count = await this.countOne(key, most, limit.minutes, what, amount);
      if (count !== null) {
        keys.push(key);
        own = Math.min(own, count);
      } else if (own > (limit.spare ?? 0)) {
        // Else whoever has used up a network could go on to fill the table with made-up names.
        await this.takeBack(keys, what);
        throw await this.refuse(key, scope);
      }
    }
    return keys;
  }

  /** How many there are now; null when no more is allowed. */
  private async countOne(
    key: string,
    most: number,
    minutes: number,
    what: string | undefined,
    amount: number,
  ): Promise<number | null> {
    const [row] = await this.database.query<{ count: number }>(
      `insert into limits as l (key, count, until, tried) values ($1, $5, now() + make_interval(mins => $2), $3)
        on conflict (key) do update set
          count = case when l.until < now() then $5 when l.tried && $3 then l.count else l.count + $5 end,
          tried = case when l.until < now() then $3 when l.tried && $3 then l.tried else l.tried || $3 end,
          until = case when l.until < now() then excluded.until else l.until end
        where l.until < now() or l.count < $4 or l.tried && $3
        returning count`,
      [key, minutes, what === undefined ? [] : [what], most, amount],
    );
    return row?.count ?? null;
  }

  private async refuse(key: string, scope: Scope): Promise<CallError> {
    const [row] = await this.database.query<{ minutes: number }>(
      'select ceil(extract(epoch from until - now()) / 60)::int as minutes from limits where key = $1',
      [key],
    );
    return new CallError('resource-exhausted', SCOPES[scope], { count: Math.max(1, row?.minutes ?? 1) });
  }

  async tidy(): Promise<void> {
    await this.database.query('delete from limits where until < now()');
  }
}

import type { Database } from '../database/database';
import { CallError } from '../errors';
import { noteRefusal } from '../refusals';
import type { Caller } from '../service';

/**
 * Whose tries are counted, the narrowest group first, and the message when they are used up. "player" is an account;
 * "pair" is an account together with the address or the device that tries it; "network" is an IP address, which may be
 * a whole school.
 */
const SCOPES = {
  pair: 'cloud_too_many_tries',
  player: 'cloud_too_many_tries',
  network: 'cloud_too_many_tries_network',
} as const;

type Scope = keyof typeof SCOPES;

interface Limit extends Partial<Record<Scope, number>> {
  minutes: number;
  /** An account that is older than a day has so many tries even when the network's are used up. */
  spare?: number;
}

const HOUR = 60;

/**
 * The limits of everything that can be guessed or flooded: how many tries, counted by whom, within how many minutes. A
 * school or a phone network may share one address, so the limits of networks are wide.
 */
const LIMITS = {
  /**
   * Wrong passwords. A device that has signed in to the account before has a count of its own, so that strangers can't
   * lock the player out.
   */
  wrongPasswords: { minutes: 15, pair: 50, player: 300, network: 3000 },
  /** Codes of games that don't exist or that the player isn't in. The same code counts once. */
  wrongCodes: { minutes: 5, player: 30, network: 600, spare: 5 },
  newGames: { minutes: HOUR, player: 30, network: 3000, spare: 5 },
  /** Right passwords: each sign-in is remembered for a year. A class may share one account. */
  signIns: { minutes: HOUR, player: 1000 },
  newAccounts: { minutes: HOUR, network: 3000 },
  /** Progress that devices exchange with their backups, in kB. */
  backups: { minutes: HOUR, player: 50_000, network: 200_000, spare: 1000 },
  /** Analytics events, in kB. A day of play fills some dozens. */
  events: { minutes: 24 * HOUR, network: 100_000 },
  /** Devices that register for reminders. */
  newDevices: { minutes: HOUR, network: 1000 },
  resetMails: { minutes: HOUR, player: 3, network: 300 },
  /** New e-mail addresses of accounts. Each change sends a mail to the old address. */
  newAddresses: { minutes: HOUR, player: 3, network: 300 },
  feedback: { minutes: HOUR, player: 30, network: 600 },
  /** Notices that one player gets about one game. */
  noticesOfGame: { minutes: HOUR, pair: 4 },
  notices: { minutes: 24 * HOUR, player: 20 },
} as const satisfies Record<string, Limit>;

type Thing = keyof typeof LIMITS;
type Who = Partial<Record<Scope, string>>;

/** The caller, as far as limits need it. */
export type Guesser = Pick<Caller, 'player' | 'address'>;

export const by = ({ player, address }: Guesser): Who => ({ player: player?.uid, network: address });

/** Counts tries in the database, so that all processes share the counts. */
export class Limits {
  constructor(private readonly database: Database) {}

  /**
   * Counts a try before the server acts on it, and refuses it when there were too many. Gives the keys under which it is
   * counted.
   */
  async use(thing: Thing, who: Who, what?: string, amount = 1): Promise<string[]> {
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
      } else if (own > (limit.spare ?? 0) || !(await this.isOld(who.player))) {
        // A refused try isn't counted for the player. Otherwise a caller whose network is blocked could fill the table
        // with made-up names.
        await this.takeBack(keys, what, amount);
        noteRefusal(thing, who.network);
        throw await this.refuse(key, scope);
      }
    }
    return keys;
  }

  /** Like `use`, but gives false instead of an error when there were too many. */
  async allows(thing: Thing, who: Who): Promise<boolean> {
    return this.use(thing, who).then(
      () => true,
      (error) => {
        if (error instanceof CallError && error.code === 'resource-exhausted') return false;
        throw error;
      },
    );
  }

  /**
   * For secrets that can be guessed: every try counts while it is checked; afterwards only the wrong ones stay counted.
   */
  async guess<T>(thing: Thing, who: Who, attempt: () => Promise<T>, what?: string): Promise<T> {
    const keys = await this.use(thing, who, what);
    let isWrong = false;
    try {
      const result = await attempt();
      isWrong = !result;
      return result;
    } finally {
      if (!isWrong) await this.takeBack(keys, what);
    }
  }

  /** Uncounts a try that was right. */
  private async takeBack(keys: string[], what?: string, amount = 1): Promise<void> {
    await this.database.query(
      `with gone as (
          delete from limits where key = any($1) and count <= $3 and ($2::text is null or $2 = any(tried))
        )
        update limits set count = count - $3, tried = array_remove(tried, $2)
          where key = any($1) and count > $3 and ($2::text is null or $2 = any(tried))`,
      [keys, what ?? null, amount],
    );
  }

  /** Whether an account, or that of a backup, wasn't made just to try something. */
  private async isOld(name: string | undefined): Promise<boolean> {
    const rows = await this.database.query(
      `select 1 from accounts where uid = $1 and created < now() - interval '1 day'
        union all select 1 from backup_changes
          where username = $1 and stamp < 1000 * extract(epoch from now() - interval '1 day')`,
      [name],
    );
    return rows.length > 0;
  }

  /** Gives the new count, or null when the limit is reached. */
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

import type { Database } from '../database/database';
import type { Guesser } from '../documents/codes';
import { CallError } from '../errors';

interface Limit {
  most: number;
  /** Seconds. */
  within: number;
}

const MINUTE = 60;
const HOUR = 60 * MINUTE;

/**
 * How often things may be tried. A whole school or a whole phone network may share one address, so those limits are
 * wide, and what succeeds counts only where it costs us something.
 */
const LIMITS = {
  /** Of one account from one address: whoever guesses elsewhere doesn't lock the owner out. */
  failedSignIns: { most: 10, within: 15 * MINUTE },
  /** From all addresses together. */
  failedSignInsOfAccount: { most: 300, within: 15 * MINUTE },
  failedSignInsOfAddress: { most: 1000, within: 15 * MINUTE },
  newAccountsOfAddress: { most: 3000, within: HOUR },
  newBackupsOfAddress: { most: 3000, within: HOUR },
  resetMailsToAccount: { most: 3, within: HOUR },
  resetMailsOfAddress: { most: 100, within: HOUR },
  wrongCodesOfPlayer: { most: 30, within: 5 * MINUTE },
  wrongCodesOfAddress: { most: 300, within: 5 * MINUTE },
  feedbackOfAddress: { most: 100, within: HOUR },
  noticesOfGame: { most: 4, within: HOUR },
  noticesOfPlayer: { most: 20, within: 24 * HOUR },
} as const satisfies Record<string, Limit>;

type LimitName = keyof typeof LIMITS;

/** Counts tries in the database, so that all processes count together. */
export class Limits {
  constructor(private readonly database: Database) {}

  /** Counts one more try and refuses it when there were too many. */
  async use(name: LimitName, who: string): Promise<void> {
    if (!(await this.allows(name, who))) throw tooMany();
  }

  /** Counts one more try; false when there were too many. */
  async allows(name: LimitName, who: string): Promise<boolean> {
    const { most, within } = LIMITS[name];
    const [row] = await this.database.query<{ count: number }>(
      `insert into limits values ($1, 1, now() + make_interval(secs => $2))
        on conflict (key) do update set
          count = case when limits.until < now() then 1 else limits.count + 1 end,
          until = case when limits.until < now() then excluded.until else limits.until end
        returning count`,
      [`${name} ${who}`, within],
    );
    return !row || row.count <= most;
  }

  /** Refuses when earlier tries used up the limit, but counts none. */
  async check(name: LimitName, who: string): Promise<void> {
    const rows = await this.database.query(
      'select 1 from limits where key = $1 and count >= $2 and until > now()',
      [`${name} ${who}`, LIMITS[name].most],
    );
    if (rows.length > 0) throw tooMany();
  }

  /** Refuses whoever has named too many codes that no game has. */
  async checkCodes({ player, address }: Guesser): Promise<void> {
    if (player) await this.check('wrongCodesOfPlayer', player.uid);
    await this.check('wrongCodesOfAddress', address);
  }

  async countWrongCode({ player, address }: Guesser): Promise<void> {
    if (player) await this.allows('wrongCodesOfPlayer', player.uid);
    await this.allows('wrongCodesOfAddress', address);
  }

  async tidy(): Promise<void> {
    await this.database.query('delete from limits where until < now()');
  }
}

const tooMany = () => new CallError('resource-exhausted', 'cloud_too_many_tries');

import type { Database, Sql } from '../database/database';
import { unavailable } from '../database/health';
import { CallError } from '../errors';
import type { PackedPart } from './parts';

/** The limit for one account, in bytes before compression. Ten profiles with all places of the world need less. */
const MOST_BYTES = 40_000_000;

/** An account with those of its parts that a sync needs. */
export interface Account {
  /** The account's own clock: the time of its last change. */
  stamp: number;
  /** That clock when the sync began. */
  began: number;
  profiles: string[];
  parts: Pick<PackedPart, 'part' | 'content'>[];
}

/** What a sync changes. */
export interface AccountChange extends Omit<Account, 'began' | 'parts'> {
  parts: PackedPart[];
}

/** The parts with these numbers, and all that changed after `since`. */
export interface Choice {
  numbers: readonly number[];
  since: number;
}

const CHOSEN = `username = $1 and (stamp > $2 or part in (select jsonb_array_elements_text($3::jsonb)::int))`;
const choose = (username: string, { numbers, since }: Choice) => [username, since, JSON.stringify(numbers)];

/** How many bytes the chosen parts have unpacked. */
export async function measureParts(sql: Sql, username: string, choice: Choice): Promise<number> {
  const [{ bytes }] = await sql.query<{ bytes: number }>(
    `select coalesce(sum(size), 0)::float8 as bytes from backup_parts where ${CHOSEN}`,
    choose(username, choice),
  );
  return bytes;
}

export const readParts = (sql: Sql, username: string, choice: Choice) =>
  sql.query<Account['parts'][number]>(
    `select part, encode(content, 'base64') as content from backup_parts where ${CHOSEN}`,
    choose(username, choice),
  );

/**
 * Gives an account with a text that is another one after any change: the database notes in "xmin" which transaction has
 * written a row.
 */
async function readState(sql: Sql, username: string) {
  const [account] = await sql.query<Omit<AccountChange, 'parts'> & { state: string }>(
    `select stamp, profiles, concat(a.xmin, (
        select string_agg(concat(' ', part, ' ', p.xmin), '' order by part) from backup_parts p
          where p.username = a.username
      )) as state
      from backup_accounts a where username = $1`,
    [username],
  );
  return account;
}

/** How often a sync is merged anew because other devices of the account were faster. */
const TRIES = 5;

/**
 * Changes an account by what `merge` makes of it, and gives its reply. Merging may take seconds, in which nothing is
 * locked, so it is repeated when another device has changed the account meanwhile.
 */
export async function changeAccount(
  database: Database,
  username: string,
  choice: Choice,
  merge: (account: Account) => Promise<{ reply: string; change: AccountChange | null }>,
): Promise<string> {
  let began: number | undefined;
  for (let tries = 0; tries < TRIES; tries++) {
    const account = await readState(database, username);
    if (!account) throw new CallError('not-found', 'cloud_manager_user_not_found');
    const { stamp, profiles, state } = account;
    began ??= stamp;
    const parts = await readParts(database, username, choice);
    const { reply, change } = await merge({ stamp, began, profiles, parts });
    if (!change) return reply;
    const isStored = await database.transaction(async (sql) => {
      await sql.query('select from backup_accounts where username = $1 for update', [username]);
      if ((await readState(sql, username))?.state !== state) return false;
      await store(sql, username, change);
      return true;
    });
    if (isStored) return reply;
  }
  throw unavailable(new Error('other devices of this backup were always faster'));
}

async function store(sql: Sql, username: string, { stamp, profiles, parts }: AccountChange): Promise<void> {
  await sql.query(
    `insert into backup_parts (username, part, stamp, size, content)
      select $1, part, stamp, size, decode(content, 'base64')
      from json_to_recordset($2::json) as row(part int, stamp bigint, size int, content text)
      on conflict (username, part)
        do update set stamp = excluded.stamp, size = excluded.size, content = excluded.content`,
    [username, JSON.stringify(parts)],
  );
  const [{ bytes }] = await sql.query<{ bytes: number }>(
    'select sum(size)::float8 as bytes from backup_parts where username = $1',
    [username],
  );
  if (bytes > MOST_BYTES) throw new CallError('resource-exhausted', 'This is more than a player has.');
  await sql.query('update backup_accounts set stamp = $2, profiles = $3::jsonb where username = $1', [
    username,
    stamp,
    JSON.stringify(profiles),
  ]);
}

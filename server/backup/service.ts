import { createHash } from 'node:crypto';
import { Hono } from 'hono';
import * as v from 'valibot';
import { amount, moment } from '../../shared/checks/common';
import type { BackupCredentials, SyncReply } from '../../shared/records/backup';
import { checkPassword, hashPassword } from '../accounts/passwords';
import type { Sql } from '../database/database';
import { CallError, parseJson } from '../errors';
import type { Backend, Pages, Service } from '../service';
import { exchange, flatten, gather, type Key, type Known, type Stored } from './sync';

const name = v.pipe(v.string(), v.minLength(1), v.maxLength(200));
const record = v.record(
  name,
  v.nullable(v.union([v.pipe(v.string(), v.maxLength(2000)), amount, v.boolean()])),
);
const records = v.optional(v.record(name, record));
const credentials = { username: name, password: name, hash: v.string() };
const credentialsSchema = v.object(credentials);
const syncSchema = v.object({
  ...credentials,
  userdata: v.record(
    name,
    v.object({ user: v.optional(record), categories: records, locations: records, scores: records }),
  ),
  lastUpdate: v.pipe(moment, v.integer()),
  device: v.optional(name, ''),
  missed: v.optional(v.array(name), []),
  deleted: v.optional(v.array(name), []),
});

const md5 = (...parts: string[]) => createHash('md5').update(parts.join('')).digest('hex');

/** Keeps the progress of players who want it kept. An account is no more than a name and a password that the app made. */
export function createBackup({ database, settings, limits }: Backend): Service {
  const pages: Pages = new Hono();

  /** What a request holds; the hash tells one that was cut off or made by something else. */
  function read<S extends v.GenericSchema<unknown, BackupCredentials & { hash: string }>>(
    text: string,
    schema: S,
  ): v.InferOutput<S> {
    const body = parseJson(text) as { userdata?: unknown };
    const result = v.safeParse(schema, body);
    if (!result.success) throw new CallError('invalid-argument', 'The request is damaged.');
    const { username, password, hash } = result.output;
    // The text that was hashed holds all that came, also what isn't kept.
    const content = 'userdata' in result.output ? JSON.stringify(body.userdata) : '';
    if (hash !== md5(content, username, password, settings.userdataSecret))
      throw new CallError('invalid-argument', 'The request is damaged.');
    return result.output;
  }

  /** Whether the account exists; refuses a wrong password. */
  async function signIn({ username, password }: BackupCredentials, address: string): Promise<boolean> {
    const [account] = await database.query<{ password: string }>(
      'select password from backup_accounts where username = $1',
      [username],
    );
    if (!account) return false;
    const count = (check: () => Promise<boolean>) =>
      limits.guess('wrongPasswords', { network: address }, check);
    if (await checkPassword(password, account.password, address, count)) return true;
    throw new CallError('permission-denied', 'cloud_manager_user_not_found');
  }

  pages.post('/checkCredentials', async (c) => {
    const isKnown = await signIn(read(c.get('body'), credentialsSchema), c.get('address')).catch(() => false);
    return c.json(isKnown);
  });

  pages.post('/deleteFromCloud', async (c) => {
    const { username, password } = read(c.get('body'), credentialsSchema);
    if (await signIn({ username, password }, c.get('address')))
      await database.query('delete from backup_accounts where username = $1', [username]);
    return c.json({});
  });

  pages.post('/sync', async (c) => {
    const { username, password, userdata, lastUpdate, device, missed, deleted } = read(
      c.get('body'),
      syncSchema,
    );
    const address = c.get('address');
    const isKnown = await signIn({ username, password }, address);
    // It was deleted on another device, so this one mustn't bring it back.
    if (!isKnown && lastUpdate > 0) throw new CallError('not-found', 'cloud_manager_user_not_found');
    if (!isKnown) await limits.use('newBackups', { network: address });
    const hashed = isKnown ? null : await hashPassword(password, address);
    const uploads = flatten(userdata);
    return c.json(
      await database.transaction<SyncReply>(async (sql) => {
        if (hashed)
          await sql.query('insert into backup_accounts (username, password) values ($1, $2)', [
            username,
            hashed,
          ]);
        const [account] = await sql.query<{ stamp: string }>(
          'select stamp from backup_accounts where username = $1 for update',
          [username],
        );
        if (!account) throw new CallError('not-found', 'cloud_manager_user_not_found');
        const last = Number(account.stamp);
        await forget(sql, username, deleted);
        if (uploads.size === 0 && last <= lastUpdate && missed.length === 0)
          return { userdata: {}, lastUpdate: last };

        const stamp = uploads.size > 0 ? Math.max(Date.now(), last + 1) : last;
        const incomplete = lastUpdate > 0 ? await findIncomplete(sql, username, Object.keys(userdata)) : [];
        const stored = await findStored(sql, username, [...uploads.keys()], lastUpdate, missed);
        const known = await findKnown(sql, username, device, [...stored.keys()]);
        const { changed, reply, heard } = exchange({
          ...{ uploads, stored, known, lastUpdate, stamp },
          missed: new Set(missed),
        });
        await sql.query('update backup_accounts set stamp = $2 where username = $1', [username, stamp]);
        await save(sql, username, changed);
        await remember(sql, username, device, heard);
        return { userdata: gather(reply), lastUpdate: stamp, incomplete };
      }),
    );
  });

  return { pages };
}

/** Deletes all that the backup has of some profiles. */
async function forget(sql: Sql, username: string, profiles: string[]): Promise<void> {
  if (profiles.length === 0) return;
  for (const table of ['backup_records', 'backup_known'])
    await sql.query(
      `delete from ${table}
        where username = $1 and key::jsonb ->> 0 in (select jsonb_array_elements_text($2::jsonb))`,
      [username, JSON.stringify(profiles)],
    );
}

/** Profiles of which the backup has nothing. */
async function findIncomplete(sql: Sql, username: string, profiles: string[]): Promise<string[]> {
  const rows = await sql.query<{ profile: string }>(
    `select profile from jsonb_array_elements_text($2::jsonb) as profile
      where not exists (
        select 1 from backup_records where username = $1 and key::jsonb ->> 0 = profile
      )`,
    [username, JSON.stringify(profiles)],
  );
  return rows.map(({ profile }) => profile);
}

async function findStored(
  sql: Sql,
  username: string,
  keys: Key[],
  since: number,
  missed: string[],
): Promise<Map<Key, Stored>> {
  const rows = await sql.query<{ key: Key; data: Stored['data']; stamp: string }>(
    `select key, data, stamp from backup_records
      where username = $1 and (
        stamp > $2
        or key in (select jsonb_array_elements_text($3::jsonb))
        or key::jsonb ->> 2 in (select jsonb_array_elements_text($4::jsonb))
      )`,
    [username, since, JSON.stringify(keys), JSON.stringify(missed)],
  );
  return new Map(rows.map(({ key, data, stamp }) => [key, { data, stamp: Number(stamp) }]));
}

async function findKnown(sql: Sql, username: string, device: string, keys: Key[]): Promise<Map<Key, Known>> {
  const rows = await sql.query<{ key: Key } & Omit<Known, 'stamp'> & { stamp: string }>(
    `select key, before, answered, stamp from backup_known
      where username = $1 and device = $2 and key in (select jsonb_array_elements_text($3::jsonb))`,
    [username, device, JSON.stringify(keys)],
  );
  return new Map(rows.map(({ key, stamp, ...known }) => [key, { ...known, stamp: Number(stamp) }]));
}

async function save(sql: Sql, username: string, changed: ReadonlyMap<Key, Stored>): Promise<void> {
  const rows = Array.from(changed, ([key, record]) => ({ key, ...record }));
  await sql.query(
    `insert into backup_records (username, key, data, stamp)
      select $1, key, data, stamp from jsonb_to_recordset($2::jsonb) as row(key text, data jsonb, stamp bigint)
      on conflict (username, key) do update set data = excluded.data, stamp = excluded.stamp`,
    [username, JSON.stringify(rows)],
  );
}

async function remember(
  sql: Sql,
  username: string,
  device: string,
  heard: ReadonlyMap<Key, Known>,
): Promise<void> {
  const rows = Array.from(heard, ([key, known]) => ({ key, ...known }));
  await sql.query(
    `insert into backup_known (username, device, key, before, answered, stamp)
      select $1, $2, key, before, answered, stamp
      from jsonb_to_recordset($3::jsonb) as row(key text, before jsonb, answered jsonb, stamp bigint)
      on conflict (username, device, key)
        do update set before = excluded.before, answered = excluded.answered, stamp = excluded.stamp`,
    [username, device, JSON.stringify(rows)],
  );
}

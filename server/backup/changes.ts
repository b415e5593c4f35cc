import { promisify } from 'node:util';
import { deflate, inflate } from 'node:zlib';
import type { BackupData, BackupKind, BackupProfile, BackupRecord } from '../../shared/records/backup';
import type { Database, Sql } from '../database/database';

/** What an upload has changed of a profile. */
interface Change {
  /** The time of the upload by the account's own clock. */
  stamp: number;
  profile: string;
  records: BackupProfile;
}

/** A change as it is stored: in base64, since an embedded database takes far longer to give bytes. */
interface Packed extends Omit<Change, 'records'> {
  content: string;
}

/** A profile with so many changes gets them joined, in parts of about so many records. */
const [MANY, PART] = [40, 1000];
/** Once a reply has so many characters, it contains no further uploads. */
const LONG = 1_000_000;

const [compress, decompress] = [promisify(deflate), promisify(inflate)];

async function pack({ records, ...change }: Change): Promise<Packed & { size: number }> {
  const text = JSON.stringify(records);
  return { ...change, size: text.length, content: (await compress(text)).toString('base64') };
}

async function unpack({ content, ...change }: Packed): Promise<Change> {
  const text = await decompress(Buffer.from(content, 'base64'));
  return { ...change, records: JSON.parse(text.toString()) };
}

/**
 * Notes the time since the last change in any account. Call it when a process starts: if the database is an older copy
 * by then, devices know changes of this time that it has lost.
 */
export async function noteGap(sql: Sql): Promise<void> {
  await sql.query(
    'insert into backup_gaps (began, ended) select coalesce(max(stamp), 0), $1::bigint from backup_accounts',
    [Date.now()],
  );
}

/**
 * Stores what a device has changed, if it knows all earlier changes. Gives the account's new time, or null when another
 * device was faster.
 */
export async function storeChanges(
  database: Database,
  username: string,
  userdata: BackupData,
  lastUpdate: number,
): Promise<number | null> {
  const changes = Object.entries(userdata).map(([profile, records]) => pack({ stamp: 0, profile, records }));
  const stored = await database.query<{ stamp: number; profile: string; earlier: number }>(
    `with account as (
        update backup_accounts set stamp = greatest($3::bigint, stamp + 1)
          where username = $1 and stamp = $2 returning stamp
      )
      insert into backup_changes (username, stamp, profile, size, content)
        select $1, account.stamp, profile, size, decode(content, 'base64')
          from account, json_to_recordset($4::json) as row(profile text, size int, content text)
        returning stamp, profile, (
          select count(*)::int from backup_changes earlier
            where earlier.username = $1 and earlier.profile = backup_changes.profile
        ) as earlier`,
    [username, lastUpdate, Date.now(), JSON.stringify(await Promise.all(changes))],
  );
  for (const { profile, earlier } of stored)
    if (earlier >= MANY) await joinChanges(database, username, profile);
  return stored[0]?.stamp ?? null;
}

/** The changes after a time, in their order, as many as fit into a reply. */
export async function readChanges(sql: Sql, username: string, after: number): Promise<Change[]> {
  const changes = await sql.query<Packed>(
    `select stamp, profile, encode(content, 'base64') as content
      from (
        select *, sum(size) over (order by stamp groups between unbounded preceding and 1 preceding) as before
          from backup_changes where username = $1 and stamp > $2
      ) as changes
      where before is null or before < $3 order by stamp`,
    [username, after, LONG],
  );
  return Promise.all(changes.map(unpack));
}

async function joinChanges(database: Database, username: string, profile: string): Promise<void> {
  await database.transaction(async (sql) => {
    const old = await sql.query<Packed>(
      `delete from backup_changes where username = $1 and profile = $2
        returning stamp, profile, encode(content, 'base64') as content`,
      [username, profile],
    );
    const changes = await Promise.all(old.sort((a, b) => a.stamp - b.stamp).map(unpack));
    const joined = await Promise.all(join(changes, PART).map(pack));
    await sql.query(
      `insert into backup_changes (username, stamp, profile, size, content)
        select $1, stamp, $2, size, decode(content, 'base64')
          from json_to_recordset($3::json) as row(stamp bigint, size int, content text)`,
      [username, profile, JSON.stringify(joined)],
    );
  });
}

export function toUserdata(changes: readonly Change[]): BackupData {
  const profiles = new Set(changes.map(({ profile }) => profile));
  return Object.fromEntries(
    Array.from(profiles, (id) => [id, join(changes.filter(({ profile }) => profile === id))[0]?.records]),
  );
}

/**
 * Joins changes of one profile. Later records replace earlier ones field by field, so that fields which an older app
 * doesn't know survive. Each record is in the change of its last upload, for devices that know those before.
 */
function join(changes: readonly Change[], most = Number.POSITIVE_INFINITY): Change[] {
  const latest = new Map<string, { stamp: number; kind: BackupKind; id: string; record: BackupRecord }>();
  for (const { stamp, records } of changes)
    for (const [kind, id, record] of listRecords(records)) {
      const key = `${kind} ${id}`;
      const earlier = latest.get(key)?.record;
      // The map is in the order of the last uploads.
      latest.delete(key);
      latest.set(key, { stamp, kind, id, record: { ...earlier, ...record } });
    }
  const joined: Change[] = [];
  let count = 0;
  for (const { stamp, kind, id, record } of latest.values()) {
    let last = joined.at(-1);
    if (!last || (count >= most && last.stamp !== stamp)) {
      last = { ...changes[0], records: {} };
      joined.push(last);
      count = 0;
    }
    count++;
    last.stamp = stamp;
    if (kind === 'user') last.records.user = record;
    else last.records[kind] = Object.assign(last.records[kind] ?? {}, { [id]: record });
  }
  return joined;
}

function listRecords({ user, ...others }: BackupProfile): [BackupKind, id: string, BackupRecord][] {
  const kinds = Object.entries(others) as [Exclude<BackupKind, 'user'>, Record<string, BackupRecord>][];
  const all = kinds.flatMap(([kind, records]) =>
    Object.entries(records).map(([id, record]): [BackupKind, string, BackupRecord] => [kind, id, record]),
  );
  return user ? [['user', '', user], ...all] : all;
}

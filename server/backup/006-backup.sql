create table backup_accounts (
  username text primary key,
  -- The app makes passwords that are too long to guess, so a fast hash is safe.
  password text not null,
  -- The time of the last change by the account's own clock, which only rises; 0 without changes.
  stamp bigint not null default 0
);

-- What devices have uploaded: a row for each profile that an upload changes.
create table backup_changes (
  username text not null references backup_accounts on delete cascade,
  stamp bigint not null,
  profile text not null,
  -- Compressed JSON.
  content bytea not null,
  -- In characters, before the compression.
  size int not null,
  primary key (username, stamp, profile)
);

alter table backup_changes alter content set storage external;

-- Times without a change in any account: no process ran then, or the database is an older copy that has lost them.
create table backup_gaps (
  began bigint not null,
  ended bigint not null
);

create table backup_accounts (
  username text primary key,
  -- A salted slow hash.
  password text not null,
  -- The account's own clock: the time of its last change.
  stamp bigint not null default 0,
  -- The profiles that it has anything of.
  profiles jsonb not null default '[]'
);

-- An account's records in a few parts, each compressed: see parts.ts.
create table backup_parts (
  username text not null references backup_accounts on delete cascade,
  part int not null,
  -- Of the record that changed last.
  stamp bigint not null,
  content bytea not null,
  -- Unpacked, in bytes: an account mustn't hold more than a process can read.
  size int not null,
  primary key (username, part)
);

alter table backup_parts alter content set storage external;

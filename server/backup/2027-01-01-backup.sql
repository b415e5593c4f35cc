create table backup_accounts (
  username text primary key,
  -- A salted slow hash.
  password text not null,
  -- The account's own clock: the time of its last change.
  stamp bigint not null default 0
);
create table backup_records (
  username text not null references backup_accounts on delete cascade,
  -- Profile, kind and id of the record.
  key text not null,
  data jsonb not null,
  stamp bigint not null,
  primary key (username, key)
);
create index backup_records_stamp on backup_records (username, stamp);
-- What each device has of a record, so that counts add up.
create table backup_known (
  username text not null references backup_accounts on delete cascade,
  device text not null,
  key text not null,
  before jsonb,
  answered jsonb not null,
  stamp bigint not null,
  primary key (username, device, key)
);

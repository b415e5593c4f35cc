create table accounts (
  uid text primary key,
  -- In lower case.
  email text not null unique,
  -- An argon2id hash.
  password text not null,
  -- As the player writes it; null until the account's user document exists.
  username text,
  created timestamptz not null default now()
);

create unique index accounts_username on accounts (lower(username));

-- Each sign-in can be ended by itself. The device holds the token, we only its hash.
create table sessions (
  token text primary key,
  uid text not null references accounts on delete cascade,
  -- When the password was last asked for.
  proven timestamptz not null default now(),
  used timestamptz not null default now()
);

create index sessions_of_account on sessions (uid);

create table accounts (
  uid text primary key,
  -- In lower case.
  email text not null unique,
  -- An argon2id hash.
  password text not null,
  -- As the player writes it; null until the account's user document exists.
  username text,
  -- How the name looks. No two may look the same.
  username_look text unique,
  created timestamptz not null default now()
);

-- Each sign-in can be ended by itself. The device holds the token, we only its hash.
create table sessions (
  token text primary key,
  uid text not null references accounts on delete cascade,
  -- When the password was last asked for.
  proven timestamptz not null default now(),
  used timestamptz not null default now()
);

create index sessions_of_account on sessions (uid);

-- Those that have signed in to an account before. The device holds the mark, we only its hash.
create table known_devices (
  uid text not null references accounts on delete cascade,
  device text not null,
  used timestamptz not null default now(),
  primary key (uid, device)
);

-- Links that let players choose a new password. Only the hash of the token is kept.
create table password_resets (
  token text primary key,
  uid text not null references accounts on delete cascade,
  until timestamptz not null,
  -- An account that got another address goes back to this one with the link, which is sent there.
  email text
);

-- How often something was tried lately.
create unlogged table limits (
  key text primary key,
  count integer not null,
  until timestamptz not null,
  -- Where only different ones count: what was tried.
  tried text[] not null default '{}'
);

-- How often something was tried lately.
create unlogged table limits (
  key text primary key,
  count integer not null,
  until timestamptz not null
);

-- Links that let players choose a new password. Only the hash of the token is kept.
create table password_resets (
  token text primary key,
  uid text not null references accounts on delete cascade,
  until timestamptz not null
);

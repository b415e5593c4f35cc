-- Where only different ones count: what was tried.
alter table limits add column tried text[] not null default '{}';

-- Those that have signed in to an account before. The device holds the mark, we only its hash.
create table known_devices (
  uid text not null references accounts on delete cascade,
  device text not null,
  used timestamptz not null default now(),
  primary key (uid, device)
);

-- An account that got another address goes back to this one with the link, which is sent there.
alter table password_resets add column email text;

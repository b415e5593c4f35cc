-- Devices that may be woken. Their addresses are secret: whoever knows one can bother the player.
create table push_subscriptions (
  endpoint text primary key,
  keys jsonb not null,
  -- Stands for a device wherever its address would tell too much.
  token text not null unique default gen_random_uuid(),
  updated timestamptz not null default now(),
  -- On how many days notices have failed since the last one arrived.
  failures int not null default 0,
  -- The last day on which a notice to the device failed.
  failed date
);

create table reminders (
  endpoint text not null references push_subscriptions on delete cascade,
  id text not null,
  time timestamptz not null,
  repeat_daily boolean not null,
  title text not null,
  message text not null,
  type text not null,
  -- A reminder that a push service couldn't take gets a second chance, beside the one of the next day.
  late boolean not null default false,
  primary key (endpoint, id, late)
);

create index reminders_time on reminders (time);

-- Made at the first start where the settings name none.
create table push_keys (
  id int primary key default 1 check (id = 1),
  public_key text not null,
  private_key text not null
);

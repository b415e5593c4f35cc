-- Devices that may be woken. Their addresses are secret: whoever knows one can bother the player.
create table push_subscriptions (
  endpoint text primary key,
  keys jsonb not null,
  updated timestamptz not null default now()
);
create table reminders (
  endpoint text not null references push_subscriptions on delete cascade,
  id text not null,
  time timestamptz not null,
  repeat_daily boolean not null,
  title text not null,
  message text not null,
  type text not null,
  primary key (endpoint, id)
);
create index reminders_time on reminders (time);
-- Made at the first start where the settings name none.
create table push_keys (
  id int primary key default 1 check (id = 1),
  public_key text not null,
  private_key text not null
);

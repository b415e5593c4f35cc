create table analytics_events (
  id bigint generated always as identity primary key,
  received timestamptz not null default now(),
  -- A random number that the device made up.
  player text not null,
  session int not null,
  app_version text not null,
  name text not null,
  params jsonb not null,
  time timestamptz not null
);

create index analytics_events_name on analytics_events (name, time);

create index analytics_events_received on analytics_events (received);

-- What is left of events after a while.
create table analytics_days (
  day date not null,
  name text not null,
  app_version text not null,
  events bigint not null,
  players bigint not null,
  primary key (day, name, app_version)
);
